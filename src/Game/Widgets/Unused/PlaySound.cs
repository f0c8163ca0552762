using Tarvo.Engine.Sound;

namespace Tarvo.Game.Widgets.Unused;

/// <summary>Clips by number, for an animation to call. <see cref="AudioManager"/> plays the game's own sounds.</summary>
public sealed class PlaySound(float volume, params SoundClip[] clips) : Component
{
    public void Play(int index)
    {
        if (clips.ElementAtOrDefault(index) is { } clip) AudioManager.PlayOneShootAudio(clip, volume);
    }
}
