"""What both scripts read."""
CAST = ['gull', heron]
