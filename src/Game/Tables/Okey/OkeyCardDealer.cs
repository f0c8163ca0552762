using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Okey;

/// <summary>Tiles are not dealt one by one: the rack is there at once, and then sorts itself.</summary>
public sealed class OkeyCardDealer(Deck deal, IReadOnlyList<PlayerActor> players, CardSource getCard, Action<bool> dealAction)
    : CardDealer(deal, players, getCard)
{
    public override void Deal(Vector2 dealPosition, bool isImmediately)
    {
        base.Deal(dealPosition, isImmediately);
        Hand.Sort(isImmediately: true);
        dealAction(isImmediately);
        IsDealCardReady = true;
    }
}
