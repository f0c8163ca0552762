using Tarvo.Protocol;

namespace Tarvo.LocalServer;

/// <summary>The way out of every room, back to the lobby.</summary>
sealed class Leaving : Feature
{
    const int AlreadyLeft = 1, IsPlaying = 2;

    public Leaving() => On("custom_leave_game", Leave);

    void Leave(Player player, SFSObject o)
    {
        if (player.Room is not { } room) Refuse(player, AlreadyLeft);
        else if (room.IsPlaying && !o.Bool("isPlaying")) Refuse(player, IsPlaying); // the game began meanwhile, and leaving it costs chips
        else
        {
            room.Exit(player);
            player.Subscribe("default");
        }
    }

    static void Refuse(Player player, int reason) => player.Send("leave_room_failed", new SFSObject().PutInt("errorCode", reason));
}
