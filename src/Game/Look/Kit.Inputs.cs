using Material.Icons;
using Tarvo.Engine.Drawing;
using static Tarvo.Engine.UI.Layouts;

namespace Tarvo.Game.Look;

// What the player sets: switches, sliders, texts and choices.
partial class Kit
{
    const float SwitchWidth = 104, SwitchHeight = 56, KnobSize = 46, KnobMargin = 5;

    public static Toggle Switch(bool isOn = false)
    {
        var on = Panel(Plates.SwitchOn).Fill();
        var knob = Panel(Plates.Knob).At(KnobMargin, KnobMargin, KnobSize, KnobSize);
        var toggle = New<Toggle>("Switch", Panel(Plates.SwitchOff).Fill(), on, knob);
        toggle.SetQuietly(isOn);
        toggle.Object.Add(new SwitchLook { On = on, Knob = knob, Left = KnobMargin + KnobSize / 2, Right = SwitchWidth - KnobMargin - KnobSize / 2 });
        return toggle.Sized(SwitchWidth, SwitchHeight).Reach(4);
    }

    /// <summary>It is as long as it is made, and 46 high.</summary>
    public static Slider Slider(float value = 0)
    {
        var fill = Panel(Plates.Progress).Fill();
        var knob = Panel(Plates.Knob).AtCenter(0, 0, KnobSize, KnobSize);
        var slider = New<Slider>("Slider", Panel(Plates.Track, fill, knob).Fill(KnobSize / 2, 14, KnobSize / 2, 14));
        (slider.Fill, slider.Handle, slider.Value) = (fill.Rect, knob.Rect, value);
        return slider.Reach(9);
    }

    /// <summary>A field to write in. It says what it is for while it is empty.</summary>
    public static TextInput Input(string purpose, float size = 28)
    {
        var hint = Label(purpose, size, FontWeight.Regular, Palette.SecondText).Fill(24, 0, 24);
        var input = New<TextInput>(purpose, hint);
        var field = input.Object.Add<Image>();
        field.Sprite = Plates.Field;
        input.StateChanged += () => field.Sprite = input.IsFocused ? Plates.ActiveField : Plates.Field;
        (input.Label.Size, input.Padding, input.Placeholder) = (size, new Padding(24, 0, 24, 0), hint);
        return input;
    }

    /// <summary>One of several texts, chosen from a list that opens below.</summary>
    public static DropDown Choice(float size, params string[] texts)
    {
        var height = 2.3f * size;
        var caption = Label("", size).Fill(24, 0, height);
        var options = Column().Gaps(4, padding: 10).Fit(width: false);
        options.Object.Add<Image>().Sprite = Plates.Panel;
        options.Object.Add<FadeIn>();
        options.AtBottom(0, 0, width: 0).Wide();
        options.Rect.Pivot = new(0.5f, 1);
        options.Rect.Position = new(0, -10);

        var arrow = Icon(MaterialIconKind.ChevronDown, Palette.SecondText).AtRight(16, 0.15f * height, 0.7f * height, 0.7f * height);
        var choice = New<DropDown>("Choice", caption, arrow, options);
        choice.Object.Add<Image>().Sprite = Plates.Field;
        choice.MakeOption = text => Option(text, size).Sized(height: height);
        (choice.List, choice.Caption, choice.Texts, choice.Chosen) = (options.Object, caption, texts, 0);
        return choice;
    }

    static Toggle Option(string text, float size)
    {
        var light = Panel(Plates.Row).Fill();
        var option = New<Toggle>(text, light, Label(text, size).Fill(14, 0, 14));
        option.Object.Add<HitArea>();
        option.StateChanged += () => light.Enabled = option.IsOn;
        light.Enabled = false;
        return option;
    }
}
