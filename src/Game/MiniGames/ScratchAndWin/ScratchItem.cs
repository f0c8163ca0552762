namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <param name="RewardID">The prize's place in the list of its card.</param>
public readonly record struct ScratchItemArgs(int RewardID, ProductItem ProductItem);

/// <summary>One field of a card: a prize under its cover.</summary>
public sealed class ScratchItem(ScratchFoil foil) : View
{
    const double CrumbleSeconds = 0.3;

    Image ground = null!, logo = null!;
    Label valueText = null!;

    public ScratchableArea Area { get; } = new(foil);
    public int ItemId { get; private set; }

    /// <summary>Whether the cover is off.</summary>
    public bool IsScratch { get; private set; }

    /// <summary>Takes the colour out of a prize that doesn't count, or not yet.</summary>
    public bool Filter
    {
        get => logo.IsGrey;
        set
        {
            logo.IsGrey = value;
            valueText.Tint = value ? Hues.Slate : Palette.DarkText;
        }
    }

    public void SetItem(ScratchItemArgs item)
    {
        (ItemId, IsScratch, Filter) = (item.RewardID, false, true);
        (ground.Sprite, logo.Sprite) = (ScratchArt.Field, ScratchArt.PictureOf(item.ProductItem, item.RewardID));
        valueText.Words = Words.From(() => item.ProductItem.GetLocalizatedText(isChipShort: false));
        (Area.Tint, Area.Rect.Scale, logo.Rect.Scale, Rect.Scale) = (Color.White, Vector3.One, Vector3.One, Vector3.One);
        Area.Arm();
    }

    /// <summary>Lets what is left of the cover fall off.</summary>
    public void Uncover()
    {
        IsScratch = true;
        new Sequence(this)
            .Append(Area.FadeTo(0, CrumbleSeconds))
            .Join(Area.Rect.ScaleTo(1.1f, CrumbleSeconds))
            .Join(logo.Rect.PunchScale(new(0.22f), 0.4, swings: 2));
    }

    public void Win()
    {
        ground.Sprite = ScratchArt.WinningField;
        Rect.ScaleTo(1.07f, 0.25).Loop(8, LoopKind.YoYo).For(this);
    }

    protected override Part[] Build() =>
    [
        ground = Panel(ScratchArt.Field).Fill(),
        logo = New<Image>("Logo").AtHead(0, 88, 132, 132),
        valueText = Title("", 30, align: TextAlign.Center).AtFoot(0, 36, ScratchSheet.SlotSize - 24, 44),
        Area.Fill(),
    ];

    protected override void OnDisable() => Tween.KillAll(this);
}
