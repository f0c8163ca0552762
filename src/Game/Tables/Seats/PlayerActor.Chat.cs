using Tarvo.Game.Tables.Chat;

namespace Tarvo.Game.Tables.Seats;

partial class PlayerActor
{
    /// <summary>The share of the window's height above which a bubble finds no room over the photo.</summary>
    const float HighSeat = 0.72f;

    readonly PublicChatItem bubbleAbove = new() { Side = Side.Above }, bubbleBeside = new() { Side = Side.Right };

    /// <summary>Set while an open hand lies where the bubble beside the photo would cover it.</summary>
    public bool HasHandBeside
    {
        set
        {
            bubbleBeside.HasRoom = !value;
            if (value) GameManager.PublicChatController?.KeepInSight(this);
        }
    }

    public PublicChatItem PublicChatItem => PhotoRect.WorldPosition.Y > HighSeat * Engine.Screen.Size.Y ? bubbleBeside : bubbleAbove;
}
