/*
 * Gives each sound of the table and each music track a button, in a grid of five columns that
 * scrolls. Both kinds of button call Toggle, and the type of the argument picks the overload.
 */
using Tarvo.Engine.Sound;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>All sounds, and the music. A loop goes on until it is pressed again.</summary>
[Entry("Sesler", Shelf.Interface, Icons.VolumeHigh)]
public sealed class SoundsPage : Page
{
    static readonly (string Name, SoundClip Clip)[] tracks =
    [
        ("Akşam", Music.Evening), ("Kahvehane", Music.Teahouse), ("Mini oyunlar", Music.MiniGames),
        ("At yarışı", Music.HorseRace), ("Turnuva", Music.Knockout), ("Kış", Music.Winter),
    ];

    protected override Part[] Build() => Sheet(Scroll(Column(Grid(5, 66,
    [
        .. SoundTable.Rows.Keys.Select(sound => Button(Plates.Blue, $"{sound}", 20).OnClick(() => Toggle(sound))),
        .. tracks.Select(track => Button(Plates.Green, track.Name, 20).OnClick(() => Toggle(track.Clip))),
    ]).Gaps(12))).Fill());

    /// <summary>
    /// Music and loops would otherwise play on after the page is left.
    /// </summary>
    protected override void OnDisable()
    {
        AudioManager.StopMusic();
        foreach (var sound in AudioManager.Looping) AudioManager.Stop(sound);
    }

    /// <summary>
    /// Only a sound that is looping now is stopped. Any other is played anew with each press.
    /// </summary>
    static void Toggle(SOUNDS sound)
    {
        if (AudioManager.Looping.Contains(sound)) AudioManager.Stop(sound);
        else AudioManager.Play(sound);
    }

    /// <summary>
    /// Pressing the current track sets the music to null, and pressing another one replaces it.
    /// </summary>
    static void Toggle(SoundClip track) => AudioManager.SetMusic(AudioManager.CurrentMusic == track ? null : track);
}
