/*
 * Keeps the choice of a drop-down and moves its list. A press on a row goes through Choose to
 * SelectedIndex, which marks the rows, springs the field, tells the listeners and then closes the
 * list. Expand and Shrink both animate through Unfold, where a new motion replaces the running
 * one. Folded is the resting state, reached after closing, when the view is disabled and once
 * while it is built.
 */
namespace Tarvo.Game.Widgets;

/// <summary>A field with one of several texts in it. The list of all springs out below it, and closes after a choice.</summary>
public sealed partial class ExpandableDropdown(Words purpose) : View
{
    const double Seconds = 0.33, LingerSeconds = 0.2;

    readonly List<DropdownItemTMP> items = [];
    Tween? unfolding, springing;
    int selectedIndex = -1;
    bool isOpen;

    /// <summary>With the new index and its item; -1 and none for no choice.</summary>
    public event Action<int, DropdownItemTMP?>? OnSelectedItemChanged;

    public bool HideAfterSelection { get; set; } = true;

    public bool IsOpen
    {
        get => isOpen;
        set
        {
            if (value) Expand();
            else Shrink(delay: 0);
        }
    }

    /// <summary>-1 for none.</summary>
    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            // With three items 2 is the highest index, and 3 throws before anything has changed.
            if (value >= items.Count) throw new ArgumentOutOfRangeException(nameof(value), value, "Value can not bigger then item count");
            if (value == selectedIndex) return;
            selectedIndex = value;
            MarkChoice();
            Spring();
            // Comes after the index is stored and the rows are marked, so a listener that reads
            // them finds the new choice. The text in the field may still follow a moment later.
            OnSelectedItemChanged?.Invoke(value, items.ElementAtOrDefault(value));
            if (HideAfterSelection) Shrink(LingerSeconds);
        }
    }

    /// <param name="pictures">One before each text, if given.</param>
    public void Setup(IReadOnlyList<Words> texts, int selectedIndex = -1, IReadOnlyList<VectorSprite>? pictures = null)
    {
        Clear();
        foreach (var (index, text) in texts.Index())
        {
            // A list of pictures needs an entry for each text, though an entry may be null. The
            // index is a new variable in each round, so each row keeps its own.
            items.Add(new DropdownItemTMP(text, pictures?[index], () => Choose(index)).Sized(height: ItemHeight));
            items[^1].Object.SetParent(container.Object);
        }
        SelectedIndex = selectedIndex;
        // The same index may stand for another text now.
        MarkChoice();
        // Needed when the index is unchanged, since the setter then returns early; otherwise it
        // spares the wait for the spring.
        ShowChoice();
    }

    /// <summary>
    /// Removes the rows but leaves the index and the text in the field, which Setup then settles.
    /// </summary>
    public void Clear()
    {
        foreach (var item in items) item.Object.Destroy();
        items.Clear();
    }

    protected override void OnDisable()
    {
        // Expand refuses while this is set, so the list couldn't be opened again after the view
        // returns.
        isOpen = false;
        unfolding?.Kill();
        Folded();
    }

    protected override void OnLateUpdate()
    {
        // Closes the list once its field is scrolled out of sight. Outside a scroll view the
        // comparison is with null, and the list stays open.
        if (isOpen && Object.InParents<ScrollView>()?.IsShowing(Rect, -2, -2) == false) IsOpen = false;
    }

    void Choose(int index)
    {
        AudioManager.Play(SOUNDS.BUTTON_CLICK);
        // The setter ignores an unchanged index, so choosing the same row again has to close the
        // list here.
        if (index != selectedIndex) SelectedIndex = index;
        else if (HideAfterSelection) Shrink(delay: 0);
    }

    void MarkChoice()
    {
        foreach (var (index, item) in items.Index()) item.IsSelected = index == selectedIndex;
    }

    void Spring()
    {
        // Finishes the last punch first, or the next would start from a swollen scale.
        springing?.Complete();
        springing = new Sequence(this).Append(choice.Rect.PunchScale(new(0.1f), 0.1, swings: 1)).Insert(0.05, ShowChoice);
        // With no choice or nobody to see it, the spring jumps to its end, and the text changes at
        // once.
        if (selectedIndex < 0 || !Object.ActiveInHierarchy) springing.Complete();
    }

    void ShowChoice()
    {
        var item = items.ElementAtOrDefault(selectedIndex);
        (valueText.Words, valuePicture.Sprite) = (item?.Text ?? "", item?.Picture);
        valuePicture.Object.SetActive(item?.Picture != null);
        placeholder.Object.SetActive(item == null);
    }

    void Expand()
    {
        if (isOpen || items.Count == 0 || !Object.ActiveInHierarchy) return;
        Object.InParents<ScrollView>()?.Reveal(Rect, isSmooth: true);
        isOpen = overlay.BlocksHits = true;
        overlay.Object.SetActive(true);
        backdrop.Object.SetActive(true);
        // Three rows give 3 * 64 + 2 * 10 = 212.
        Unfold(Math.Min(MostHeight, items.Count * ItemHeight + 2 * Margin), 180, Ease.OutBack);
    }

    void Shrink(double delay)
    {
        if (!isOpen) return;
        // Presses are refused from now on, though the list may linger for 0.2 seconds. Opening it
        // meanwhile works: Unfold kills the waiting tween, and with it the call to Folded.
        isOpen = overlay.BlocksHits = false;
        backdrop.Object.SetActive(false);
        Unfold(0, 0, Ease.OutCirc).Delay(delay).OnComplete(Folded);
    }

    Tween Unfold(float height, float degrees, EaseFunction ease)
    {
        unfolding?.Kill();
        return unfolding = new Sequence(this)
            .Append(expandable.Rect.ResizeTo(new(0, height), Seconds).Ease(ease))
            .Join(arrow.Rect.SpinTo(degrees, Seconds).Ease(ease))
            .Join(overlay.FadeTo(height > 0 ? 1 : 0, Seconds / 2));
    }

    void Folded()
    {
        overlay.Object.SetActive(false);
        (expandable.Rect.SizeDelta, arrow.Rect.Rotation, overlay.Alpha) = (default, default, 0);
    }
}
