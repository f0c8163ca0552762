using Tarvo.Game.Foundation.Texts;

namespace Tarvo.Tests.Scenes;

/// <summary>The settings lie over the lobby, and after a link over any screen.</summary>
public sealed class NewLanguageTests
{
    [Theory]
    [InlineData("MainLobby-knockout")]
    [InlineData("GameTable-spectator")]
    [InlineData("GameTable-pot")]
    [InlineData("GameTable-next-game")]
    [InlineData("HorseRace-won")]
    [InlineData("PlinkoOnline-winner")]
    [InlineData("Store-offers")]
    [InlineData("Store-too-few-gems")]
    public void What_is_open_speaks_a_new_language_at_once(string scene) => Assert.Equal(Read(scene, "turkish"), Read(scene, "english"));

    static string[] Read(string scene, string before)
    {
        using var world = Scene.Named(scene).Open(new ClientSetup(before), isExtreme: true); // names of guests are in their first language
        return [.. world.Player.Do(() => Localization.LanguageCode = "turkish").Texts];
    }
}
