using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Sound;

static unsafe class Microphone
{
    /// <summary>Whether the system knows a recording device. None is opened for this.</summary>
    public static bool Exists()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        var count = 0;
        SDL_free(SDL_GetAudioRecordingDevices(&count));
        return count > 0;
    }
}
