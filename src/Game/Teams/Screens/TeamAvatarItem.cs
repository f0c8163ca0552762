namespace Tarvo.Game.Teams.Screens;

/// <summary>A logo in the picker.</summary>
sealed class TeamAvatarItem : View
{
    public const float Height = 176;

    public enum State { IN_USE, SELECTABLE, SELECTED }

    readonly GifImage avatarPhoto = WebImage();
    readonly Label stateText = Label("", 20, align: TextAlign.Center);
    readonly Image frame = Panel(Plates.Row);
    Action? select;

    public void SetData(TeamAvatarModel avatar, State state, Action<int> onSelect)
    {
        Object.Name = $"Logo{avatar.AvatarId}";
        avatarPhoto.AssetUrl = avatar.AvatarUrl;
        frame.Sprite = state == State.SELECTED ? Plates.BestRow : Plates.Row;
        stateText.Words = T($"EDIT_AVATAR.{state}");
        stateText.Tint = state switch { State.IN_USE => Palette.Gain, State.SELECTED => Palette.Gold, _ => Palette.SecondText };
        select = () => onSelect(avatar.AvatarId);
    }

    protected override Part[] Build()
    {
        this.AsButton(() => select?.Invoke());
        return [frame.Fill(), Column(avatarPhoto.Sized(116, 116), stateText).Gaps(8, padding: 8).Centered().Fill()];
    }
}
