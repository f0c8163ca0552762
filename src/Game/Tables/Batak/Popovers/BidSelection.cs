/*
 * Offers the bids as tiles that are built once, for 0 to 16, and laid out anew by each Show within
 * the limits of the current game. A tile's index is its bid, which is why BidBtn and RequestFor
 * need no lookup. Show needs the controls that Build creates.
 */
using Tarvo.Game.Tables.Messages.Batak;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>How many tricks the player bids, or a pass.</summary>
public sealed class BidSelection : ChoicePopover
{
    const int HighestBid = 16;
    const float Side = 84, Gap = 10;

    Toggle[] bidBtns = [];
    OpacityGroup grid = null!;
    Label warning = null!;
    /// <summary>
    /// Read when the button is clicked, so the value from the latest Show is the one sent.
    /// </summary>
    int passBtnValue;

    public Button PassBtn { get; private set; } = null!;

    public Toggle BidBtn(int bid) => bidBtns[bid];

    public void Show(int[] bids, int countdownTime, int totalTime, bool isPassable)
    {
        var game = (BatakGame)GameManager.CurrentGame!;
        Arrange(game.LowestBid, game.MaxBidCount);
        // A bid within the limits but not in bids keeps its tile, dimmed and locked.
        foreach (var (bid, tile) in bidBtns.Index()) Offer(tile, bids.Contains(bid));
        warning.Object.SetActive(game.BidNote != null);
        warning.Words = game.BidNote ?? "";
        PassBtn.Object.SetActive(game.CanPass);
        PassBtn.Interactable = isPassable;
        // The player who must open passes with the least bid.
        passBtnValue = bids.Contains(game.DefaultBidCountForRoundStarter) ? game.DefaultBidCountForRoundStarter : 0;
        Show(countdownTime, totalTime);
    }

    /// <summary>
    /// Without a pass button, a chosen tile is sent even if OK wasn't pressed in time.
    /// </summary>
    protected override bool IsCompulsory => !PassBtn.Object.ActiveSelf;

    protected override BaseRequestByGameStatus RequestFor(int tileIndex) => new SelectBidRequest(tileIndex);

    protected override Part[] Build()
    {
        bidBtns = [.. Enumerable.Range(0, HighestBid + 1).Select(BidItem)];
        grid = Group([.. bidBtns.Select(tile => (Part)tile)]);
        PassBtn = Button(Plates.Blue, T("TABLE.PASS")).Sized(height: 76).Grow().OnClick(() => Send(new SelectBidRequest(passBtnValue)));
        warning = Note("", 24, TextAlign.Center);
        return Choice(T("BATAK.BID.TITLE"), bidBtns, Column(grid, warning).Gaps(10).Centered(), PassBtn);
    }

    static Toggle BidItem(int bid) => Tile($"Bid{bid}", Title($"{bid}", 40, align: TextAlign.Center).Fill());

    /// <summary>Shows these bids in one row, or in two when they are many.</summary>
    void Arrange(int lowest, int highest)
    {
        const float pitch = Side + Gap;
        var count = highest - lowest + 1;
        var rows = count > 9 ? 2 : 1;
        // Rounds up: bids 1 to 13 are 13 tiles, so 2 rows of 7 columns, and the grid is 7 * 94 -
        // 10 = 648 wide.
        var columns = (count + rows - 1) / rows;
        grid.Sized(columns * pitch - Gap, rows * pitch - Gap);
        foreach (var (bid, tile) in bidBtns.Index())
        {
            tile.Object.SetActive(bid >= lowest && bid <= highest);
            var (row, column) = Math.DivRem(bid - lowest, columns);
            // The last row may be shorter, 6 tiles in that example, and is centred by its own
            // length.
            var inRow = Math.Min(columns, count - row * columns);
            tile.AtCenter((column - (inRow - 1) / 2f) * pitch, (row - (rows - 1) / 2f) * pitch, Side, Side);
        }
    }
}
