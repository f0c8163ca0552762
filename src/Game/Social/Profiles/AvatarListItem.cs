/*
 * A cell of the avatar grid that passes presses to onClick and leaves the choosing to its owner.
 * SetData stores the avatar and whether it is selected, then UpdateButton derives the plate,
 * caption and rent timer from them. UpdateButton also runs when the cell is enabled, when the
 * AVATAR variable changes and when the countdown ends, so a lapsed rent shows at once.
 */
namespace Tarvo.Game.Social.Profiles;

/// <summary>An avatar to choose or to rent, with the time that is left of its rent.</summary>
public sealed class AvatarListItem(Action<AvatarViewModel> onClick) : View
{
    public const float Height = 200;

    /// <summary>
    /// The values index the captions in buttonChanger, so both must keep the same order.
    /// </summary>
    enum Look { Choose, Selected, Buy }

    Image plate = null!;
    Photo photo = null!;
    RowLayout timerPanel = null!;
    TimedEventItem avatarTimer = null!;
    UIUpdaterByState buttonChanger = null!;

    public AvatarViewModel? Avatar { get; private set; }
    public bool IsSelected { get; private set; }

    public void SetData(AvatarViewModel avatar, bool isSelected)
    {
        (Avatar, IsSelected, Object.Name) = (avatar, isSelected, $"Avatar{avatar.Id}");
        photo.SetArgs(avatar.Url);
        UpdateButton();
    }

    protected override Part[] Build()
    {
        var time = Title("", 20);
        timerPanel = Tag(time, Palette.Night.WithAlpha(0.85f)).AtHead(0, 126);
        avatarTimer = Object.Add(new TimedEventItem(time) { LongTimes = LongTimes.Short });
        avatarTimer.OnTimeOver += UpdateButton;
        buttonChanger = new(
            Label(T("MINI_PROFILE.AVATARS.CHOOSE"), 22, color: Palette.SecondText).AtCenter(),
            Pair(Icons.CheckBold, Title(T("MINI_PROFILE.AVATARS.SELECTED"), 22, Palette.Gold)).AtCenter(),
            Pair(Treasures.Gem, Title(T("MINI_PROFILE.AVATARS.RENT"), 22)).AtCenter());
        // Avatar is read at the press, so a cell that was given other data reports its current
        // one.
        this.AsButton(() => onClick(Avatar!));
        return [plate = Panel(Plates.Row).Fill(), photo = ShellKit.Avatar().AtHead(0, 78, 124, 124), timerPanel,
            buttonChanger.Stack().AtFoot(0, 30, 170, 36)];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(UpdateButton, UserVariableNames.AVATAR);
        UpdateButton();
    }

    void UpdateButton()
    {
        // OnEnable can come before the first SetData, when there is nothing to show.
        if (Avatar is not { } avatar) return;
        plate.Sprite = IsSelected ? Plates.BestRow : Plates.Row;
        // Selection goes first: a selected avatar shows as such even if CanUse is false.
        buttonChanger.SetState(IsSelected ? Look.Selected : avatar.CanUse ? Look.Choose : Look.Buy);
        var remaining = avatar.IsFree ? 0 : avatar.RemainingTime;
        timerPanel.Object.SetActive(remaining > 0);
        if (remaining > 0) avatarTimer.StartCountDown(remaining);
        else avatarTimer.StopCountDown();
    }
}
