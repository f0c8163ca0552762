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

    /// <summary>One of several texts, chosen from a list that opens below.</summary>
    public static DropDown Choice(float size, params Words[] texts)
    {
        var height = 2.3f * size;
        var caption = Label("", size).Fill(24, 0, height);
        var options = Column().Gaps(4, padding: 10);
        options.Object.Add<Image>().Sprite = Plates.Panel;
        options.Object.Add<FadeIn>();
        options.AtBottom(0, 0, width: 0).Wide();
        options.Rect.Pivot = new(0.5f, 1);
        options.Rect.Position = new(0, -10);

        var arrow = Icon(Icons.ChevronDown, Palette.SecondText).AtRight(16, 0.15f * height, 0.7f * height, 0.7f * height);
        var choice = New<DropDown>("Choice", caption, arrow, options).Sized(height: height);
        choice.Object.Add<Image>().Sprite = Plates.Field;
        choice.MakeOption = text => Option(text, size).Named(texts.FirstOrDefault(words => $"{words}" == text, text).Name);
        (choice.List, choice.Caption) = (options.Object, caption);
        choice.Object.Add(new ChoiceWords(choice, texts)).Translate();
        choice.Chosen = texts.Length > 0 ? 0 : -1;
        return choice;
    }

    static Toggle Option(string text, float size)
    {
        var light = Panel(Plates.Row).Fill();
        var option = New<Toggle>(text, light, Label(text, size).Fill(14, 0, 14)).Sized(height: 2.3f * size);
        option.Object.Add<HitArea>();
        option.StateChanged += () => light.Enabled = option.IsOn;
        light.Enabled = false;
        return option;
    }

    /// <summary>Keeps the options of a choice in the player's language, until somebody gives it others.</summary>
    sealed class ChoiceWords(DropDown choice, Words[] words) : Localized
    {
        IReadOnlyList<string>? shown;

        public void Translate() => choice.Texts = shown = [.. words.Select(text => text.ToString())];

        protected override void Show()
        {
            if (choice.Texts == shown) Translate();
        }
    }
}
