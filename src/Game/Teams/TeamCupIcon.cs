namespace Tarvo.Game.Teams;

/// <summary>The cup that teams collect, as the server pictures it.</summary>
sealed class TeamCupIcon : GifImage
{
    public TeamCupIcon() => (CanCacheImage, PhotoDestroyTime) = (true, PhotoDestoryTime.ON_DESTROY);

    /// <summary>The cup before a number.</summary>
    public static RowLayout Before(Label count) => Row(new TeamCupIcon().Sized(1.5f * count.Size, 1.5f * count.Size), count).Gaps(8);

    protected override void OnEnable()
    {
        base.OnEnable();
        Load(GameManager.Account?.TeamConfig.CupAsset, "Icon");
    }
}
