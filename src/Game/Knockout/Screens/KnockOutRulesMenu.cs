/*
 * Explains the tournament in four rules, each a picture with a text. Build creates the rows with
 * empty labels, and OnBeforeShow fills them from the current settings each time, so the numbers
 * follow the configuration. The button leads back to the previous menu.
 */
namespace Tarvo.Game.Knockout.Screens;

/// <summary>The rules of the running tournament, with its numbers.</summary>
[Menu(Menus.KnockOutRules)]
public sealed class KnockOutRulesMenu : BaseOfMenu
{
    Label gameTypeRule = null!, missionRule = null!, lifeRule = null!, rewardRule = null!;
    Image gameTypeIcon = null!;
    Button ok = null!;

    /// <summary>
    /// Null until Build has run.
    /// </summary>
    protected internal override Button MainButton => ok;

    protected override Part[] Build() => Dialog(T("KNOCKOUT.RULES.TITLE"), 1040,
        Column(
            Rule(gameTypeIcon = New<Image>("Game"), out gameTypeRule),
            Rule(Panel(Things.Target), out missionRule),
            Rule(Panel(Things.Heart), out lifeRule),
            Rule(Panel(GameArt.Knockout), out rewardRule)).Gaps(14),
        ok = Button(Plates.Green, T("KNOCKOUT.RULES.OK")).OnClick(ReturnPreviousMenu));

    protected override void OnBeforeShow(object? param)
    {
        var config = OnlineSettings.KnockoutConfig;
        gameTypeIcon.Sprite = UICommonSprites.GetGameTypeIcon(config.GameType);
        gameTypeRule.Words = T("KNOCKOUT.RULES.GAME_TYPE", T(config.GameType));
        // The player's own entry comes before the configuration, which counts only when there is
        // no entry.
        missionRule.Words = T("KNOCKOUT.RULES.MISSION", Account.Knockout?.StageCount ?? config.StageCount);
        lifeRule.Words = T("KNOCKOUT.RULES.LIFE", config.MaxHealthCount);
        rewardRule.Words = T("KNOCKOUT.RULES.REWARD", config.RewardMultiplier);
    }

    /// <summary>
    /// Hands the new label back through the out parameter, so that Build can keep it for
    /// OnBeforeShow to fill.
    /// </summary>
    static RowLayout Rule(Image picture, out Label text) => Explained(picture, text = Label("", 30));
}
