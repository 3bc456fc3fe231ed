#!/usr/bin/env python3
print({'Runa': 1}['Osk'])
