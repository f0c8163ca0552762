/*
 * Shows a button that opens the rating menu, visible only while the online settings allow it. Each
 * enabling checks this anew and bounces the button, until three times are used up or the player
 * has pressed it.
 */
using Tarvo.Game.Lobby.GameTiles;

namespace Tarvo.Game.Rewards;

/// <summary>Leads to the rating, where the server allows that. It calls attention to itself the first few times that it is seen.</summary>
public sealed class RateUsButton : View
{
    const int MaxScaleCount = 3;

    Button rateUsButton = null!;
    int scaleCount;

    protected override Part[] Build() =>
        [Row(rateUsButton = LobbyTile.Offer("RateUs", Awards.Star, Label(T("RATE_US.SHORT"), 20)).OnClick(OnRateUsButtonClicked))];

    protected override void OnEnable()
    {
        this.ListenToVariables(ShowWhenOffered, UserVariableNames.CAN_SHOW_RATING);
        ShowWhenOffered();
        // A hidden button uses up none of its three times.
        if (!rateUsButton.Object.ActiveSelf || scaleCount >= MaxScaleCount) return;
        scaleCount++;
        AnimationUtils.GetFlatScaleBounce(rateUsButton.Rect, 0.7, 1.15f).Loop(3).For(this);
    }

    /// <summary>
    /// Completing takes the bounce to its end instead of leaving the button at a size in between.
    /// </summary>
    protected override void OnDisable() => Tween.CompleteAll(this);

    void ShowWhenOffered() =>
        rateUsButton.Object.SetActive(GameManager.OnlineGameSettings?.AppConfigs.RateSettings.ShowStandalone == true);

    void OnRateUsButtonClicked()
    {
        scaleCount = MaxScaleCount;
        Tween.CompleteAll(this);
        MenuManager.NavigateTo(Menus.Rateus);
    }
}
