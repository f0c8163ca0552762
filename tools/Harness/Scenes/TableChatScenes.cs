/*
 * Lists the scenes for talking at a table: text, emoji, stickers, speech bubbles and voice. Some
 * only open the chat, with the feature allowed, locked or switched off. Others seat several
 * players and let them speak in turn, so the order of the calls is the order of the messages.
 */
namespace Tarvo.Harness.Scenes;

sealed class TableChatScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("PublicChat", Talk) { Players = 3 },
        new("PublicChat-emoji", player => player.JoinsTable(GAME_TYPES.SOLO).Presses("TableEmoji")),
        new("PublicChat-stickers", player => player.JoinsTable(GAME_TYPES.SOLO).Presses("TableEmoji").Presses("TABLE_CHAT.STICKER")),
        new("PublicChat-locked", player => player.JoinsTable(GAME_TYPES.BIDDING).Waits(2).Presses("TableChat")),
        new("PublicChat-off", player => player.Switches("showChat").JoinsTable(GAME_TYPES.SOLO).Presses("TableChat")),
        new("PublicChat-emoji-off", player => player.Switches("showEmoji").JoinsTable(GAME_TYPES.SOLO).Presses("TableEmoji")),
        new("PublicChat-emoji-locked", player => player.JoinsTable(GAME_TYPES.BIDDING).Waits(2).Presses("TableEmoji")),
        new("PublicChat-bubbles", Bubbles) { Players = 2, Rest = 0.5 },
        Scene.WithVoices("GameTable-voice", player => Voices(player)),
        Scene.WithVoices("GameTable-voice-covered", player => Voices(player).Presses("Scoreboard")),
    ];

    /// <summary>
    /// The player's own seat must have a voice player by the time of the press; the wait comes
    /// before the seat is looked up, as arguments are evaluated after the chain before them.
    /// </summary>
    static TestPlayer Voices(TestPlayer player) =>
        player.PlaysWithFriend().Waits(2).Presses(player.SeatOf(player).VoicePlayer!);

    static void Talk(TestPlayer player)
    {
        // Follows returns the third player, so that one speaks the first line. The scene needs
        // Players = 3 for this index to exist.
        player.PlaysWithFriend().World.Players[2].Follows(player).SaysAtTable("Kolay gelsin");
        player.World.Players[1].SaysAtTable("Selam! Bu el benim, kozları şimdiden saymaya başlayın bence");
        player.SaysAtTable("Göreceğiz").SaysAtTable("Hadi");
    }

    static void Bubbles(TestPlayer player)
    {
        player.PlaysWithFriend().Gives("rose", 1, 3, 4).Waits(1.2).Gives("hearts", 2);
        player.World.Players[1].SaysAtTable("Çok teşekkürler, sana da bol şans");
        player.SendsEmoji("cool");
        // Seat 3 belongs to neither of the two harness players, so its line is spoken through the
        // server's room. First throws if the seat is empty.
        var room = player.OnServer.Room!;
        room.Say(room.Players.First(other => room.SeatOf(other) == 3), "İyi oyunlar");
    }
}
