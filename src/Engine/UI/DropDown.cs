using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// A choice from a list that opens over everything else and closes with a press beside it.
/// The look gives it a <see cref="List"/> and says how an option is made.
/// </summary>
public class DropDown : Control, IPointerClick
{
    /// <summary>Where the open list stands among the canvases of its layer.</summary>
    const int TopOrder = 30000;

    /// <summary>The least distance of the open list from the lower edge of the screen.</summary>
    const float Margin = 16;

    readonly List<Toggle> options = [];
    IReadOnlyList<string> texts = [];
    int chosen = -1;
    SceneObject? blocker;
    Vector2 listPlace;

    /// <summary>Told with the place of the new choice.</summary>
    public event Action<int>? Changed;

    /// <summary>What opens, with the options in it. It is inactive while closed.</summary>
    public SceneObject? List { get; set { field = value; field?.SetActive(IsOpen); } }

    /// <summary>Where the options go; the list itself when there is nothing else.</summary>
    public SceneObject? OptionParent { get; set; }

    /// <summary>Makes the part that stands for a text.</summary>
    public Func<string, Toggle>? MakeOption { get; set; }

    /// <summary>Shows the text of the choice.</summary>
    public Label? Caption { get; set { field = value; ShowChoice(); } }

    public bool IsOpen { get; private set; }

    /// <summary>The texts to choose from. A choice that is no longer there is dropped.</summary>
    public IReadOnlyList<string> Texts
    {
        get => texts;
        set
        {
            texts = value;
            foreach (var option in options) option.Object.Destroy();
            options.Clear();
            if (chosen >= texts.Count) chosen = -1;
            if (IsOpen) MakeOptions();
            ShowChoice();
        }
    }

    /// <summary>The place of the choice; -1 is none.</summary>
    public int Chosen
    {
        get => chosen;
        set
        {
            if (value >= texts.Count)
                throw new ArgumentOutOfRangeException(nameof(value), value, $"There are only {texts.Count} texts to choose from");
            value = Math.Max(-1, value);
            if (value == chosen) return;
            chosen = value;
            for (var i = 0; i < options.Count; i++) options[i].SetQuietly(i == chosen);
            ShowChoice();
            TellState();
            Changed?.Invoke(chosen);
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsUsable) return;
        if (IsOpen) Close();
        else Open();
    }

    /// <summary>Shows the list, with as many options as there are texts.</summary>
    public virtual void Open()
    {
        if (IsOpen || List == null) return;
        IsOpen = true;
        MakeOptions();
        blocker = MakeBlocker();
        Raise(List, TopOrder);
        if (List.Get<Ground>() == null) List.Add<Ground>();
        List.SetActive(true);
        ShowWhole(List.Rect);
        Engine.Keyboard.WentBack += Close;
        TellState();
    }

    /// <summary>Hides the list and leaves the choice as it is.</summary>
    public virtual void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Engine.Keyboard.WentBack -= Close;
        if (List != null)
        {
            List.SetActive(false);
            List.Rect.Position = listPlace;
        }
        blocker?.Destroy();
        blocker = null;
        TellState();
    }

    protected override void OnDisable()
    {
        Close();
        base.OnDisable();
    }

    /// <summary>Covers the screen under the open list and closes it when it is pressed.</summary>
    protected virtual SceneObject MakeBlocker()
    {
        var cover = Engine.Create("Blocker", Engine.Root);
        (cover.Rect.AnchorMin, cover.Rect.AnchorMax, cover.Rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        cover.Add<HitArea>();
        cover.Add<Button>().Clicked += Close;
        Raise(cover, TopOrder - 1);
        return cover;
    }

    /// <summary>Moves the open list up where it would hang over the lower edge of the screen.</summary>
    void ShowWhole(UIRect list)
    {
        listPlace = list.Position;
        Engine.Stage.Settle();
        var hidden = Engine.Screen.SafeArea.Min.Y + Margin - list.WorldCorners.Min.Y;
        if (hidden > 0) list.WorldPosition += new Vector2(0, hidden);
    }

    void Raise(SceneObject target, int order)
    {
        var canvas = target.Get<Canvas>() ?? target.Add<Canvas>();
        (canvas.OverridesOrder, canvas.Layer, canvas.Order) = (true, Object.InParents<Canvas>()?.Layer ?? Stage.DefaultLayer, order);
        if (target.Get<HitTester>() == null) target.Add<HitTester>();
    }

    void MakeOptions()
    {
        if (MakeOption == null) return;
        for (var i = options.Count; i < texts.Count; i++)
        {
            var place = i;
            var option = MakeOption(texts[i]);
            option.Object.SetParent(OptionParent ?? List);
            option.SetQuietly(i == chosen);
            option.Changed += _ =>
            {
                // Pressing the choice again keeps it.
                option.SetQuietly(true);
                Chosen = place;
                Close();
            };
            options.Add(option);
        }
    }

    void ShowChoice()
    {
        if (Caption != null) Caption.Text = chosen >= 0 ? texts[chosen] : "";
    }

    /// <summary>Keeps drags and the wheel from what lies under the open list.</summary>
    sealed class Ground : Component, IDrag, IWheel
    {
        public void OnDrag(PointerEvent e) { }
        public void OnWheel(PointerEvent e) { }
    }
}
