namespace Tarvo.Game.Widgets.Unused;

/// <summary>A tab whose pictures have state 1 while it is chosen, and 0 otherwise.</summary>
public sealed class UITabArgImageUpdater(UIImageGroup imageGroup) : UITabArg
{
    public override void State(bool state) => imageGroup.State = state ? 1 : 0;
}

/// <summary>A tab that is only a word in one of two colours.</summary>
public sealed class UITabArgTextColor(Label toggleText, Color selectedColor, Color unselectedColor) : UITabArg
{
    public override void State(bool state) => toggleText.Tint = state ? selectedColor : unselectedColor;
}
