/*
 * Builds the parts of the drop-down: a field that shows the choice or a placeholder, and an
 * overlay with a backdrop and a scrolling list. The field opens the list and the backdrop closes
 * it, both through IsOpen. The rows are DropdownItemTMP views, which Setup puts into the
 * container; each reports a press through its action and leaves the marking to the drop-down.
 */
namespace Tarvo.Game.Widgets;

partial class ExpandableDropdown
{
    /// <summary>
    /// The list is as high as its rows and two margins, up to 6.5 rows or 416: six rows need 404
    /// and fit, seven would need 468 and scroll. The half row hints that more follows.
    /// </summary>
    const float ItemHeight = 64, Margin = 10, MostHeight = 6.5f * ItemHeight;

    Label valueText = null!, placeholder = null!;
    Image valuePicture = null!, expandable = null!;
    RowLayout choice = null!;
    ColumnLayout container = null!;
    IconGraphic arrow = null!;
    OpacityGroup overlay = null!;
    ScreenCover backdrop = null!;

    /// <summary>What covers the rest of the window while the list is open. Nothing, unless it is set.</summary>
    public VectorSprite? Cover { set => backdrop.Object.GetOrAdd<Image>().Sprite = value; }

    protected override Part[] Build()
    {
        choice = Row(valuePicture = New<Image>("Picture").Sized(48, 32).Hidden(), valueText = Label("", 28)).Gaps(14).Fill(24, 0, 68);
        // Lies in the same place as the choice; ShowChoice shows it while no item is chosen.
        placeholder = Note(purpose, 28).Fill(24, 0, 68);
        arrow = Icon(Icons.ChevronDown, Palette.SecondText).AtRight(16, 14, 44, 44);
        var field = New<Button>(purpose.Name, Panel(Plates.Field).Fill(), choice, placeholder, arrow).Fill().OnClick(() =>
        {
            AudioManager.Play(SOUNDS.TOOLTIP);
            IsOpen = true;
        });
        overlay = Group(backdrop = Backdrop(() => IsOpen = false), List()).AboveScreen().Free();
        // Needs the list, the arrow and the overlay, so it comes after they are built.
        Folded();
        return [field, overlay];
    }

    Image List()
    {
        expandable = Panel(WidgetPlates.Callout, Scroll(container = Column()).Fill(Margin, Margin, Margin, Margin));
        // Beside puts the pivot at the top edge, so the list grows downward when Unfold changes
        // its height from zero.
        expandable.Sized(0, 0).Beside(Side.Below, gap: 8).Wide().Object.Add<UIScreenOverflowLimiter>();
        return expandable;
    }
}

/// <summary>One text in the open list of a drop-down.</summary>
public sealed class DropdownItemTMP(Words text, VectorSprite? picture, Action choose) : View
{
    static readonly VectorSprite
        plain = Plates.Flat(Palette.SoftBlue.WithAlpha(0.02f), 16),
        pointedAt = Plates.Flat(Palette.SoftBlue.WithAlpha(0.2f), 16),
        chosen = Plates.Flat(Palette.Glass, 16);

    Button button = null!;
    Image background = null!;
    IconGraphic tick = null!;

    public Words Text => text;

    public VectorSprite? Picture => picture;

    /// <summary>
    /// The tick's visibility is the state itself; there is no second flag to keep in step.
    /// </summary>
    public bool IsSelected
    {
        get => tick.Object.ActiveSelf;
        internal set
        {
            tick.Object.SetActive(value);
            ShowState();
        }
    }

    protected override Part[] Build()
    {
        tick = Icon(Icons.CheckBold, Palette.Gold).Sized(32, 32);
        var row = Row(picture == null ? null : Panel(picture).Sized(48, 32), Label(text, 28).Grow(), tick)
            .Gaps(14, new Padding(14, 0, 16, 0));
        button = New<Button>(text.Name, background = Panel(plain).Fill(), row.Fill()).Fill().OnClick(choose);
        button.StateChanged += ShowState;
        return [button];
    }

    /// <summary>
    /// Being chosen wins over being pointed at, so the chosen row looks the same under the pointer.
    /// </summary>
    void ShowState() => background.Sprite = IsSelected ? chosen : button.IsHovered ? pointedAt : plain;
}
