/*
 * Reads the calling thread's processor clock, which stands still during sleep.
 */
#include "engine/app/TickMeter.hpp"

#include <time.h>

double TickMeter::WorkTime() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}
