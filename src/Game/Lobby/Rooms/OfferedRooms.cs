using Tarvo.Game.Settings;
using Tarvo.Game.Tables;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>The tables of a game in the order in which they are offered, and how they are put into words.</summary>
static class OfferedRooms
{
    public static List<PublicRoomPropertiesViewModel> PublicRoomsOf(this GameSettingsViewModel settings, GAME_TYPES game) =>
        [.. settings.PublicRooms.Of(game).OrderBy(room => room.EntranceCoin)];

    public static List<PrivateRoomPropertiesViewModel> PrivateRoomsOf(this GameSettingsViewModel settings, GAME_TYPES game) =>
        [.. settings.PrivateRooms.Of(game).OrderBy(room => room.BetAmount)];

    /// <summary>The number of rounds or the score that ends the game.</summary>
    public static int Target(this PublicRoomPropertiesViewModel room) => room.EndsByRounds() ? room.RoundCount : room.MaxScore;

    /// <summary>The numbers of rounds or the scores that the table's creator chooses from.</summary>
    public static int[] Targets(this PrivateRoomPropertiesViewModel room) =>
        room.EndsByRounds() ? room.RoundCounts : [.. room.FinishScores.Select(score => score.MaxScore)];

    public static Words TargetText(this BaseRoomPropertiesViewModel room, int target) =>
        T($"ROOM_SELECTION.TARGET_{room.GameFinishType}", target);

    public static Words TargetTitle(this BaseRoomPropertiesViewModel room) => T($"TARGET_{room.GameFinishType}_FIELD");

    public static Words StakeText(this BaseRoomPropertiesViewModel room) =>
        ProductStringUtils.ChipToString(room.BetAmount, includeDollar: true);

    /// <summary>In full below a million: "250B" beside "50.000" would look like another unit.</summary>
    public static Words[] StakeSteps(this IEnumerable<BaseRoomPropertiesViewModel> rooms) =>
        [.. rooms.Select(room => ProductStringUtils.Short(room.BetAmount, from: 1_000_000))];

    /// <summary>None of a game that has no table here, whatever the server offers.</summary>
    static IEnumerable<T> Of<T>(this IEnumerable<T> rooms, GAME_TYPES game) where T : BaseRoomPropertiesViewModel =>
        rooms.Where(room => room.GameType == game && GamePlayControl.CanLoad(game));

    static bool EndsByRounds(this BaseRoomPropertiesViewModel room) => room.GameFinishType == GAME_FINISH_TYPE.ROUND;
}
