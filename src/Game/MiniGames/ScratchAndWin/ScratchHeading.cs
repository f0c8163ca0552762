namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>The name of a card and its rule, along its upper edge.</summary>
public sealed class ScratchHeading : View
{
    Label title = null!, rule = null!;

    public void Show(ScratchLook look, Words ruleText)
    {
        (title.Words, rule.Words) = (T(look.TitleKey), ruleText);
        title.Tint = rule.Tint = look.Ink;
    }

    protected override Part[] Build()
    {
        this.AtHead(0, 57, 440, 88);
        return
        [
            title = Title("", 46, align: TextAlign.Center).Fill(bottom: 30),
            rule = Label("", 24, align: TextAlign.Center).Fill(top: 56),
        ];
    }
}
