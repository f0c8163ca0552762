using Material.Icons;
using Tarvo.Engine.Sound;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>All sounds, and the music.</summary>
[Entry("Sesler", Shelf.Interface, MaterialIconKind.VolumeHigh)]
public sealed class SoundsPage : Page
{
    static readonly (string Name, SoundClip Clip)[] sounds =
    [
        ("Düğme", InterfaceSounds.Click), ("Açılış", InterfaceSounds.Whoosh), ("Balon", InterfaceSounds.Pop),
        ("Bildirim", InterfaceSounds.Chime), ("Kazanma", InterfaceSounds.Win), ("Kaybetme", InterfaceSounds.Lose),
        ("Kart", TableSounds.Card), ("Karıştırma", TableSounds.Shuffle),
        ("Taş", TableSounds.Tile), ("Çip", TableSounds.Chip), ("Çipler", TableSounds.Chips), ("Saat", TableSounds.Clock),
    ];

    Voice? evening;

    protected override Part[] Build()
    {
        var music = Switch().At(64, 430);
        music.Changed += PlayMusic;
        return Sheet(
        [
            .. sounds.Select(MakeButton),
            Icon(MaterialIconKind.Music, Palette.SoftBlue).At(0, 436, 44, 44),
            music,
        ]);
    }

    protected override void OnDisable() => PlayMusic(false);

    Part MakeButton((string Name, SoundClip Clip) sound, int place)
    {
        var button = Button(Plates.Blue, sound.Name, 28).At(320 * (place % 4), 110 * (place / 4), 296, 74);
        button.Clicked += () => Engine.Sounds.Play(sound.Clip);
        return button;
    }

    void PlayMusic(bool isOn)
    {
        evening?.Stop(fade: 0.6);
        evening = isOn ? Engine.Sounds.Play(Music.Evening, loops: true) : null;
    }
}
