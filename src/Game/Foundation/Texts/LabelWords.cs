namespace Tarvo.Game.Foundation.Texts;

/// <summary>Gives labels and buttons <see cref="Words"/>: <c>title.Words = T("STORE.TITLE")</c>.</summary>
public static class LabelWords
{
    extension(Label label)
    {
        /// <summary>What the label says, in the chosen language. An object without a name of its own is named after these words.</summary>
        public Words Words
        {
            get => label.Object.Get<Translator>() is { IsInCharge: true } translator ? translator.Words : label.Text;
            set
            {
                if (label.Object.Name == label.Words.Name) label.Object.Name = value.Name;
                var translator = label.Object.Get<Translator>();
                if (translator == null && value.IsPlain) label.Text = value.ToString();
                else (translator ?? label.Object.Add(new Translator(label))).Take(value);
            }
        }
    }

    extension(Button button)
    {
        /// <summary>What its first label says.</summary>
        public Words Words
        {
            get => CaptionOf(button).Words;
            set
            {
                if (button.Object.Name == button.Words.Name) button.Object.Name = value.Name;
                CaptionOf(button).Words = value;
            }
        }
    }

    static Label CaptionOf(Button button) =>
        button.Object.InChildren<Label>(withInactive: true) ?? throw new InvalidOperationException($"{button.Object} has no label");

    sealed class Translator(Label label) : Localized
    {
        string? shown;

        public Words Words { get; private set; }

        /// <summary>Whether the label still shows these words. A text that other code has set since is left alone.</summary>
        public bool IsInCharge => shown == (label.Markup.Length > 0 ? label.Markup : label.Text);

        public void Take(Words words)
        {
            Words = words;
            shown = words.ToMarkup();
            if (shown.Contains('<')) label.Markup = shown;
            else label.Text = shown;
        }

        protected override void Show()
        {
            if (IsInCharge) Take(Words);
        }
    }
}
