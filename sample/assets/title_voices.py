#!/usr/bin/env python3
# The call across the water that greets on the title screen.
import os
import sys

sys.path.append(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
import speech

speech.write(os.path.join(sys.argv[1], 'title_voice_ja.wav'), speech.VOICES['pier'], 'sukarun horuto')
speech.write(os.path.join(sys.argv[1], 'title_voice_en.wav'), speech.VOICES['pier'], 'skarn holt')
