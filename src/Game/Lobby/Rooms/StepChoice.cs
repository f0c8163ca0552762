namespace Tarvo.Game.Lobby.Rooms;

/// <summary>One of a few steps on a slider: what is being chosen, the choice in large letters, and the steps under the track.</summary>
sealed class StepChoice(Words purpose) : View
{
    const float KnobRadius = 23;

    Slider slider = null!;
    Label title = null!, choice = null!;
    OpacityGroup scale = null!;
    Label[] marks = [];

    /// <summary>Another step was chosen. <see cref="Offer"/> doesn't raise it.</summary>
    public event Action? Moved;

    public int Index => (int)slider.Value;
    public Words Purpose { set => title.Words = value; }
    public Words Text { set => choice.Words = value; }

    /// <param name="index">One beyond the steps chooses the last.</param>
    public void Offer(IReadOnlyList<Words> steps, int index)
    {
        var last = Math.Max(0, steps.Count - 1);
        slider.Changed -= OnChanged;
        (slider.Most, slider.Value, slider.Interactable) = (last, index, last > 0);
        slider.Changed += OnChanged;
        foreach (var mark in marks) mark.Object.Destroy();
        marks = [.. steps.Select((step, place) => Mark(step, last == 0 ? 0 : (float)place / last))];
        LightMark();
    }

    public void Choose(int index) => slider.Value = index;

    protected override Part[] Build()
    {
        slider = Slider();
        slider.Step = 1;
        return
        [
            Column(
                Row(title = Label(purpose, 28, color: Palette.SecondText).Grow(), choice = Title("", 44, Palette.Gold)),
                slider,
                Group(scale = Group().Fill(KnobRadius, 0, KnobRadius)).Sized(height: 28)
            ).Gaps(6, new Padding(32, 18, 32, 16)).On(Plates.Well),
        ];
    }

    Label Mark(Words step, float share)
    {
        var mark = Label(step, 22, align: TextAlign.Center).AtCenter(0, 0, 100, 28);
        mark.Rect.AnchorMin = mark.Rect.AnchorMax = new(share, 0.5f);
        mark.Object.SetParent(scale.Object);
        return mark;
    }

    void OnChanged(float _)
    {
        AudioManager.Play(SOUNDS.SLIDER);
        LightMark();
        Moved?.Invoke();
    }

    void LightMark()
    {
        foreach (var (place, mark) in marks.Index()) mark.Tint = place == Index ? Palette.Text : Palette.SecondText.WithAlpha(0.75f);
    }
}
