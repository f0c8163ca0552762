/*
 * Deals seven covered cards as a fan and brings the chosen one to the middle. StartAnim resets and
 * deals the cards that Build made, and ShowHand may add a guiding hand once they rest. A click
 * reaches OnSelectScratch, which clears the other cards away and raises Picked when the flight
 * ends. All tweens belong to this view, so each new phase, and disabling, can end the previous one
 * with a single KillAll.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>The fan from which the player picks a card. It is only a show: the server has decided already.</summary>
public sealed class SelectScratchCardController : View
{
    const int CardCount = 7;
    const float FanScale = 0.6f, Rise = 646, Settle = -50, Drop = -530, StepX = 200, StepDegrees = 10;
    const double SelectCardTime = 0.5;

    /// <summary>By the distance from the middle card.</summary>
    static readonly float[] startHeights = [-736, -746, -780, -846];

    readonly List<SelectableScratchCard> cards = [];
    OpacityGroup fan = null!, prompt = null!;
    Image hand = null!;
    (ScratchSheet Sheet, string Language, VectorSprite Picture)? untouched;

    /// <summary>The picked card lies in the middle, in its full size.</summary>
    public event Action? Picked;

    public Button MiddleCard => cards[CardCount / 2].Object.InChildren<Button>(withInactive: true)!;

    public void StartAnim(ScratchSheet sheet)
    {
        Tween.KillAll(this);
        // The covered picture is made anew only when the sheet or the language differs from the
        // last deal; all seven cards share it.
        if (untouched?.Sheet != sheet || untouched.Value.Language != Localization.LanguageCode)
            untouched = (sheet, Localization.LanguageCode, sheet.Untouched());
        (fan.Rect.Scale, prompt.Alpha) = (new(FanScale), 0);
        hand.Object.SetActive(false);
        var rising = new Sequence(this).Insert(0.3, prompt.FadeTo(1, 0.3));
        foreach (var (index, card) in cards.Index())
        {
            // Steps run from -3 to 3. The last card has step 3: it starts at height -846, rises to
            // -200 at x 600 while turning to -30 degrees, then settles at -250.
            var step = index - CardCount / 2;
            var start = startHeights[Math.Abs(step)];
            // Moving each card last in turn restores the fan's order, which the previous pick
            // changed.
            card.Object.MoveLast();
            card.Setup(sheet.Size, untouched.Value.Picture);
            // The last card has no successor, gets null and is drawn whole.
            card.CoveredBy = cards.ElementAtOrDefault(index + 1);
            (card.Rect.Position, card.Rect.Rotation, card.Group.Alpha) = (new(0, start), default, 0);
            rising.Insert(0, card.Group.FadeTo(1, 0.15))
                .Insert(0, card.Rect.MoveTo(new(step * StepX, start + Rise), 0.7))
                .Insert(0, card.Rect.RotateTo(-step * StepDegrees, 0.7))
                .Insert(0.7, card.Rect.MoveYTo(start + Rise + Settle, 0.3));
        }
        rising.OnComplete(ShowHand);
        AudioManager.Play(SOUNDS.CARD_SPLITTING);
    }

    protected override Part[] Build()
    {
        // The size of 1 by 1 holds only until Setup gives the card the sheet's size.
        cards.AddRange(Enumerable.Range(0, CardCount)
            .Select(index => new SelectableScratchCard(() => OnSelectScratch(index)).Named($"Card{index}").AtCenter(0, 0, 1, 1)));
        return
        [
            fan = Group([.. cards.Select(card => (Part)card)]).Fill(),
            prompt = Splendor.Untouchable(
                Title(T("SCRATCH_AND_WIN.PICK"), 60, align: TextAlign.Center).Over(DeepShadow).AtCenter(0, -320, 1400, 90),
                hand = Panel(GuideArt.PointingHand).AtCenter(0, 0, 170, 170)),
        ];
    }

    protected override void OnDisable() => Tween.KillAll(this);

    void ShowHand()
    {
        if (!ScratchCardManager.CanShowScratchHelpAnim) return;
        hand.Object.SetActive(true);
        hand.Rect.Position = new(-300, -190);
        // Loops forever, until a pick, a new deal or disabling kills it.
        hand.Rect.MoveXTo(360, 1.4).Ease(Ease.InOutSine).Loop(Tween.Forever, LoopKind.YoYo).For(this);
    }

    void OnSelectScratch(int index)
    {
        // A pick may come during the deal, whose tweens would otherwise pull against the flight.
        Tween.KillAll(this);
        cards.ForEach(card => card.Lock());
        var picked = cards[index];
        picked.Object.MoveLast();
        // The card now lies on top, so nothing of it may be left out.
        picked.CoveredBy = null;
        var flight = new Sequence(this)
            .Append(fan.Rect.ScaleTo(1, SelectCardTime))
            .Join(picked.Rect.MoveTo(default, SelectCardTime))
            .Join(picked.Rect.RotateTo(0, SelectCardTime))
            .Join(picked.Group.FadeTo(1, 0.1))
            .Join(prompt.FadeTo(0, 0.15));
        // The drop counts from where the card is now, so it also fits a card that was still
        // rising.
        foreach (var card in cards.Where(card => card != picked))
            flight.Join(card.Rect.MoveYTo(card.Rect.Position.Y + Drop, SelectCardTime)).Join(card.Group.FadeTo(0, 0.18));
        flight.OnComplete(() => Picked?.Invoke());
        AudioManager.Play(SOUNDS.PLAYING_CARD);
    }
}
