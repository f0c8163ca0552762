namespace Tarvo.Game.Widgets;

/// <summary>A list of <see cref="UIAccordionElement"/>s of which at most one is open.</summary>
public class UIAccordion : ToggleGroup
{
    public UIAccordion() => AllowsNone = true;

    /// <summary>0 opens and closes at once.</summary>
    public double TransitionDuration { get; set; } = 0.3;

    /// <summary>An element has unfolded. It is brought into sight.</summary>
    public virtual void OpenAccordionElement(UIAccordionElement item) => Object.InParents<ScrollView>()?.Reveal(item.Rect, isSmooth: true);
}

/// <summary>A row of a list whose body unfolds below its head while it is on.</summary>
public sealed class UIAccordionElement : Toggle
{
    readonly ColumnLayout body;
    readonly IconGraphic arrow = Icon(Icons.ChevronDown, Palette.SecondText);
    readonly OpacityGroup window;
    bool isOpen;

    internal UIAccordionElement(Part head, Part content)
    {
        body = Column(content).Gaps(0, new Padding(24, 0, 24, 24)).AtHead(0, 0).Sized(0).Wide();
        body.Rect.Pivot = new(0.5f, 1);
        window = Kit.Group(body).Sized(height: 0).Hidden();
        window.Object.Add<Clip>();
        window.Object.Add<PressShield>();
        var title = Row(Column(head).Grow(), arrow).Gaps(16, new Padding(24, 12, 20, 12)).AtLeast(height: 88);
        Column(title, window).On(Plates.Row).Named("Section").Object.Add(this);
        StateChanged += Fold;
    }

    protected override void OnEnable()
    {
        Group = Object.InParents<UIAccordion>();
        base.OnEnable();
    }

    void Fold()
    {
        if (isOpen == IsOn) return;
        isOpen = IsOn;
        Tween.KillAll(this);
        var accordion = Group as UIAccordion;
        var seconds = Object.ActiveInHierarchy ? accordion?.TransitionDuration ?? 0.3 : 0;
        window.Object.SetActive(true);
        Engine.Stage.Settle();
        var folding = new Sequence(this)
            .Append(window.Rect.HeightTo(isOpen ? body.Rect.Height : 0, seconds))
            .Join(arrow.Rect.SpinTo(isOpen ? 180 : 0, seconds)).OnComplete(() => Finish(accordion));
        if (seconds == 0) folding.Complete();
    }

    void Finish(UIAccordion? accordion)
    {
        window.Object.SetActive(isOpen);
        if (!isOpen) return;
        // From now on it follows its body, whose text may change.
        window.Fit(width: false);
        if (Object.ActiveInHierarchy) accordion?.OpenAccordionElement(this);
    }

    /// <summary>A press in the open body doesn't close it.</summary>
    sealed class PressShield : Component, IPointerDown, IPointerClick
    {
        public void OnPointerDown(PointerEvent e) { }
        public void OnPointerClick(PointerEvent e) { }
        protected override void OnAttach() => Object.Add<HitArea>();
    }
}
