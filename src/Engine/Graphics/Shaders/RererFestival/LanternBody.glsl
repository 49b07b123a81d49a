// Festival pieces in the colours of their corners, under the evening sky.
#include "Festive"

#ifdef VERTEX
void main() { PutCorner(); }
#else
void main() { Finish(Tint, vec3(0.0)); }
#endif
