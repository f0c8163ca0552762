namespace Tarvo.Game.Look;

// What the player sets: switches, sliders and texts.
partial class Kit
{
    const float SwitchWidth = 104, SwitchHeight = 56, KnobSize = 46, KnobMargin = 5;

    public static Toggle Switch(bool isOn = false)
    {
        var on = Panel(Plates.SwitchOn).Fill();
        var knob = Panel(Plates.Knob).At(KnobMargin, KnobMargin, KnobSize, KnobSize);
        var toggle = New<Toggle>("Switch", Panel(Plates.SwitchOff).Fill(), on, knob);
        toggle.SetQuietly(isOn);
        toggle.Changed += _ => AudioManager.Play(SOUNDS.TOOLTIP);
        toggle.Object.Add(
            new SwitchLook { On = on, Knob = knob, Left = KnobMargin + KnobSize / 2, Right = SwitchWidth - KnobMargin - KnobSize / 2 });
        return toggle.Sized(SwitchWidth, SwitchHeight).Reach(4);
    }

    /// <summary>Has a press anywhere on a row turn the switch that stands in it.</summary>
    public static Button Turns(this LineLayout row, Toggle toggle) =>
        row.AsButton(() => toggle.IsOn = !toggle.IsOn, SOUNDS.TOOLTIP);

    /// <summary>It is as long as it is made, and 46 high.</summary>
    public static Slider Slider(float value = 0)
    {
        var fill = Panel(Plates.Progress).Fill();
        var knob = Panel(Plates.Knob).AtCenter(0, 0, KnobSize, KnobSize);
        var slider = New<Slider>("Slider", Panel(Plates.Track, fill, knob).Fill(KnobSize / 2, 14, KnobSize / 2, 14));
        (slider.Fill, slider.Handle, slider.Value) = (fill.Rect, knob.Rect, value);
        slider.StateChanged += () => knob.Tint = fill.Tint = Color.White.WithAlpha(slider.IsUsable ? 1 : 0.4f);
        return slider.Sized(height: KnobSize).Reach(9);
    }

    /// <summary>A field to write in. It says what it is for while it is empty.</summary>
    public static TextInput Input(Words purpose, float size = 28)
    {
        var hint = Note(purpose, size).Fill(24, 0, 24);
        var input = New<TextInput>(purpose.Name, hint).Sized(height: Math.Max(SmallestControl, 2.5f * size));
        var field = input.Object.Add<Image>();
        field.Sprite = Plates.Field;
        input.StateChanged += () => field.Sprite = input.IsFocused ? Plates.ActiveField : Plates.Field;
        (input.Label.Size, input.Padding, input.Placeholder) = (size, new Padding(24, 0, 24, 0), hint);
        return input;
    }
}
