using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Pieces;

/// <summary>Gives the view of a card; one that isn't on the table yet starts at this place.</summary>
public delegate CardActor CardSource(int id, Vector2 createPos = default, Vector3 createRot = default);

/// <summary>Shows a deal that the server has decided: the hand already holds its cards, unseen.</summary>
public abstract class CardDealer(Deck deal, IReadOnlyList<PlayerActor> players, CardSource getCard)
{
    Routine? dealRoutine;

    public bool IsDealCardReady { get; protected set; }

    protected Deck Hand => deal;
    protected IReadOnlyList<PlayerActor> Players => players;
    protected CardSource GetCard => getCard;
    protected Vector2 DealPosition { get; private set; }

    public virtual void Deal(Vector2 dealPosition, bool isImmediately)
    {
        DealPosition = dealPosition;
        IsDealCardReady = false;
    }

    public void Reset()
    {
        dealRoutine?.Stop();
        IsDealCardReady = false;
    }

    /// <summary>Runs a deal in place of the one that may still be running.</summary>
    protected void Start(IEnumerator<Wait> routine) => GameManager.GamePlayControl!.GameRoutines.StartRoutine(routine, ref dealRoutine);
}
