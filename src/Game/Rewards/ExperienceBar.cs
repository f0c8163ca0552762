/*
 * Shows the account's level and experience as a star, a bar and, if wanted, a percentage.
 * UpdateExperience compares the account with the last values taken over and either animates to the
 * new ones or shows them at once. Both ways first stop running tweens. When a level is crossed,
 * the animation fills the bar, may open the celebration, and starts again from zero.
 */
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Rewards;

/// <summary>The player's level and the way to the next. It fills as experience comes in.</summary>
public sealed class ExperienceBar : BaseTarvoMonoBehaviour
{
    const double FillSeconds = 1, FlashSeconds = 0.3;

    ProgressMeter experienceBar = null!;
    Image flashEffect = null!;
    Label levelText = null!;
    Label? percentageText;
    UIRect levelStar = null!;
    int lastLevel;
    ExperienceModel lastExperience;

    public bool AutoUpdate { get; init; } = true;

    /// <summary>Whether a level that is crossed opens its celebration.</summary>
    public bool CanRedirectLevelUpMenu { get; set; }

    public bool ShowsPercentage { get; init; }

    /// <summary>Whether the player has reached a level that it doesn't show yet.</summary>
    public bool HasNewLevel => GameManager.Account?.Level != lastLevel;

    public void UpdateExperience(bool playAnim)
    {
        if (GameManager.Account is not { } account || (account.Experience, account.Level) == (lastExperience, lastLevel)) return;
        // Must be worked out before the next statement overwrites lastLevel.
        var isLevelChanged = account.Level != lastLevel;
        (lastExperience, lastLevel) = (account.Experience, account.Level);
        if (playAnim && Object.ActiveInHierarchy) Animate(isLevelChanged);
        else ShowAtOnce();
    }

    protected override Part[] Build()
    {
        var star = LevelTag(out levelText, 24);
        levelStar = star.Rect;
        experienceBar = ProgressBar().With(flashEffect = Panel(Plates.Flat(Color.White, Plate.Round)).Fill());
        percentageText = ShowsPercentage ? Label("", 22, color: Palette.SecondText, align: TextAlign.Right).Sized(62) : null;
        return [Row(star, experienceBar.Grow(), percentageText).Gaps(10)];
    }

    protected override void OnEnable()
    {
        // Without AutoUpdate the owner has to call UpdateExperience itself while the bar is
        // enabled.
        if (AutoUpdate) Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        UpdateExperience(playAnim: false);

        // An animation that was cut off has left the bar anywhere.
        ShowAtOnce();
    }

    protected override void OnDisable() => Tween.KillAll(this);

    void OnUserVariablesUpdate() => UpdateExperience(playAnim: true);

    void ShowAtOnce()
    {
        ResetAnimation();
        ShowFill(lastExperience.FillAmount);
        ShowLevel();
    }

    void ResetAnimation()
    {
        Tween.KillAll(this);
        (flashEffect.Tint, levelStar.Scale) = (Color.White.WithAlpha(0), Vector3.One);
    }

    /// <summary>
    /// From level 4 at 80% to level 5 at 10% the bar fills to 1, waits, drops to 0 and fills to 0.1
    /// while the star bounces. The number changes from 4 to 5 when the bounce ends.
    /// </summary>
    void Animate(bool isLevelChanged)
    {
        ResetAnimation();
        var steps = new Sequence(this);
        if (isLevelChanged)
            steps.Append(FillTo(1)).Call(RedirectLevelUp).Interval(CanRedirectLevelUpMenu ? 3 : 0.05).Call(() => ShowFill(0));
        steps.Append(AnimationUtils.GetFlatScaleBounce(levelStar, 0.3, 1.2f).OnComplete(ShowLevel)).Join(FillTo(lastExperience.FillAmount));
    }

    /// <summary>
    /// The flash brightens in the first 0.3 seconds and fades once the bar has arrived, so the
    /// whole takes 1.3 seconds.
    /// </summary>
    Sequence FillTo(float target) => new Sequence()
        .Append(Tween.To(() => experienceBar.Value, ShowFill, target, FillSeconds))
        .Join(flashEffect.FadeTo(0.4f, FlashSeconds))
        .Insert(FillSeconds, flashEffect.FadeTo(0, FlashSeconds));

    void ShowFill(float amount)
    {
        experienceBar.Value = amount;
        // The cast cuts off decimals: 0.999 shows as 99, and 100 appears only for a full bar.
        percentageText?.Words = T("PLAIN.PERCENT", (int)(amount * 100));
    }

    void ShowLevel() => levelText.Text = $"{lastLevel}";

    void RedirectLevelUp()
    {
        // The celebration must not cover what the player has opened meanwhile, nor break off a drag. The lobby shows it later.
        if (!CanRedirectLevelUpMenu || Engine.Pointer.IsHeld || TutorialController.IsTutorialShowing) return;
        // Goes on only if the bar itself stands in the front menu.
        if (MenuManager.FrontMenu is not { } front || !Object.IsIn(front.Object)) return;
        // Several levels may be unclaimed; the highest is celebrated. A reward without level
        // details sorts first, so it is taken only when no other has them.
        var highest = Account.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.LEVEL_UP)
            .OrderBy(reward => (reward.Details as LevelUpRewardDetails)?.NewLevel).LastOrDefault();
        if (highest != null) MenuManager.NavigateTo(Menus.LevelUp, new LevelUp.Args(highest, levelStar));
    }
}
