using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.MiniGames.Rooms;

/// <summary>A seat in the room of a mini-game. It keeps the photo and the name; the game adds what it shows of a player.</summary>
public abstract class RoomSeat : PlayerBase
{
    bool isShown;

    public PublicChatItem Bubble { get; private set; } = null!;

    public override SFSUser? PlayerProp
    {
        set
        {
            var isKnown = isShown && value?.Name == User?.Name;
            (User, isShown) = (value, true);
            if (isKnown) return;
            PlayerName = UserParser?.Name ?? "";
            Photo.Object.SetActive(IsRealPlayer);
            Photo.Ring.Ring = IsMine ? Palette.Gold : Color.White;
            Photo.SetArgs(User);
            Bubble.Hide();
            ShowPlayer();
        }
    }

    public bool IsMine => User != null && User.Name == $"{GameManager.Account?.DbId}";

    /// <summary>Somebody else sits here now, or nobody.</summary>
    protected abstract void ShowPlayer();

    /// <summary>The photo with its speech bubble and microphone. It is hidden while the seat is free.</summary>
    protected Photo Face(Side bubbleSide = Side.Above) =>
        (Photo = Avatar()).With(Bubble = new() { Side = bubbleSide }).With(VoiceIcon().AtCorner(-10, -6, 46, 46));

    protected override void OnUserVariablesUpdate(UserVariableUpdateViewModel e)
    {
        if (e.ChangedVars.Any(name => name is UserVariableNames.PROFILE_PHOTO or UserVariableNames.DISPLAY_BADGE_ID)) Photo.SetArgs(User);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        isShown = false;
    }
}
