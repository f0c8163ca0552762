namespace Tarvo.Game.Rewards.Screens;

/// <summary>What every screen that celebrates a new level does. It neither pays nor closes by itself.</summary>
public abstract class LevelUp : BaseOfMenu
{
    protected Args MenuArgs { get; private set; } = null!;

    public override bool HoldsAttention => true;

    protected LevelUpRewardDetails? LevelUpModel => MenuArgs.Reward.Details as LevelUpRewardDetails;

    public override void ReturnPreviousMenu()
    {
        AudioManager.Stop(SOUNDS.LEVEL_UP);
        base.ReturnPreviousMenu();
    }

    protected override void OnBeforeShow(object? param)
    {
        MenuArgs = Expect<Args>(param);
        // Lower levels that were reached on the way aren't celebrated as well. Their rewards wait in the list.
        foreach (var reward in Account.GetRewardsByType(REWARD_CLAIM_TYPES.LEVEL_UP)) (reward.Details as LevelUpRewardDetails)?.CanShow = false;
        AnalyticFactory.LevelUpMenuShowed();
    }

    /// <param name="MovingRect">From where the star flies in.</param>
    public sealed record Args(BaseOfRewardResponse Reward, UIRect? MovingRect = null);
}
