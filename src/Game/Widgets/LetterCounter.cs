namespace Tarvo.Game.Widgets;

/// <summary>Says in a label how much of its limit the input beside it has used. It follows texts that code sets, too.</summary>
sealed class LetterCounter(TextInput input, Label label) : Component
{
    string? counted;

    protected override void OnEnable() => OnLateUpdate();

    protected override void OnLateUpdate()
    {
        if (counted == input.Text) return;
        counted = input.Text;
        label.Text = $"{counted.Length}/{input.Limit}";
        label.Tint = counted.Length >= input.Limit ? Palette.Gold : Palette.SecondText;
    }
}
