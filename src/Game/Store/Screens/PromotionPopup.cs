/*
 * Shows one promotion either as a running offer or as a note that it is over. Build makes both
 * looks and the countdown. OnEnable picks between them by IsAvailable each time the view is
 * enabled and starts the countdown only for a running offer; when the time ends, the countdown's
 * event turns the view to the note.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.Store.Screens;

/// <summary>The one template of every offer: its picture, what its packages hold, and the time that is left.</summary>
sealed class PromotionPopup(PromotionViewModel promotion) : View
{
    static readonly VectorSprite[] grounds =
        [Ground("#8B3AB8", "#3F1F86"), Ground("#E0663A", "#92254E"), Ground("#169C8C", "#15508F")];

    TimedEventItem countdown = null!;
    UIUpdaterByState uiUpdater = null!;

    enum ExclusiveUIStates { Ready, TimeOut }

    protected override Part[] Build()
    {
        var picture = Group(Panel(Splendor.Rays).Fill(), WebImage(promotion.Asset).AtCenter(0, 0, 400, 400)).Sized(600, 600);
        var words = Column(
            Title(T("STORE.OFFER.TITLE"), 64, align: TextAlign.Center).Over(DeepShadow),
            Row([.. promotion.Products.Select(Package)]).Gaps(24).Centered(),
            Row(countdown = Countdown(32)).Centered(),
            StoreItem.NotSoldButton().Sized(400)).Gaps(32).Centered().Grow();
        countdown.Format = time => T("STORE.OFFER.ENDS_IN", time);
        // The handler reads uiUpdater only when it runs, so it can be attached before that field
        // is set below.
        countdown.OnTimeOver += () => uiUpdater.SetState(ExclusiveUIStates.TimeOut);
        // The parts stand in the order of ExclusiveUIStates. The ground follows from the id, so an
        // offer keeps its colours: id 7 gives 7 % 3 = 1, the second ground. The cast keeps a
        // negative id from giving a negative index.
        uiUpdater = new(
            Row(picture, words).Gaps(20, new Padding(60, 0, 60, 0)).Fill().On(grounds[(uint)promotion.Id % grounds.Length]),
            EmptyNote(Things.Clock, T("STORE.OFFER.OVER")).Fill());
        return [uiUpdater.Stack().Fill()];
    }

    protected override void OnEnable()
    {
        uiUpdater.SetState(promotion.IsAvailable ? ExclusiveUIStates.Ready : ExclusiveUIStates.TimeOut);
        if (promotion.IsAvailable) countdown.StartCountDown(promotion.Time.RemainingTime);
    }

    static VectorSprite Ground(string from, string to) =>
        Plates.Flat(Gradient.Linear(Vector2.Zero, Vector2.One, (0, Color.Hex(from)), (1, Color.Hex(to))), 28);

    static Part Package(ProductViewModel package) =>
        Row(ProductRow(package.Items, 170)).Gaps(0, padding: 28).On(Plates.Well)
            .With(package.Advantage > 0 ? Tag(T("STORE.ADVANTAGE", package.Advantage)).AtRight(-10, -14) : null);
}
