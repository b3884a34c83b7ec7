// Does the slow work of sound on a thread of its own: it keeps the sound card open, and reads and decodes files ahead of the
// voices. The card's own thread only mixes what is ready.
#pragma once
#include <memory>

class Tape;

class SoundThread {
public:
    // Opens the sound card at once; if there is none, the thread looks for one every few seconds.
    static void Start();
    static void Stop();

    static void Decode(const std::shared_ptr<Tape>& tape);  // keeps the tape filled for as long as others use it

    static bool Work();  // decodes a piece of each tape; returns false if all are full. Tests call it without the thread
    static inline double patience = 3;  // seconds between two attempts to open the sound card
};
