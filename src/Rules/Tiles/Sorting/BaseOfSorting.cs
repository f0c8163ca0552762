namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>
/// Searches for the best way to arrange a rack: every group of three is a seed, filled up with the groups that still fit and then
/// grown tile by tile. That misses some hands, so a finish comes from the exact search, whose best hand is else one more candidate.
/// What "best" means is the game's own, in the classes that derive from this one.
/// </summary>
public abstract class BaseOfSorting(TimeProvider? clock = null)
{
    const int MAX_EXECUTION_TIME = 250;
    const int SeedSize = 3;
    const int Colors = 4;
    const int Numbers = 13;

    readonly TimeProvider clock = clock ?? TimeProvider.System;
    long startTime;

    /// <summary>Three tiles that stand together, and their places in the rack as bits.</summary>
    readonly record struct Seed(int[] Tiles, ulong Places);

    /// <summary>The largest group that the search builds.</summary>
    public abstract int getTotalDepth();

    /// <summary>The better of two arrangements, the first when they are as good.</summary>
    public abstract Node evaluateHand(Node bestNode, Node currentNode, int okeyCardId, bool isGoingPair);

    /// <summary>Whether a one may follow a thirteen.</summary>
    public abstract bool isNormalOkey();

    protected abstract ExactSearch NewExactSearch(int okeyCardId);

    /// <summary>The best arrangement, with the tiles left over as its last group.</summary>
    /// <exception cref="TimeoutException">The search took longer than a player would wait.</exception>
    public Node getBestNode(int[] hand, bool goingPair, int okeyCardId)
    {
        startTime = clock.GetTimestamp();
        var best = goingPair ? getNodeForPairHand(hand, okeyCardId) : getBestNodeForSerialHand(hand, okeyCardId);
        var leftover = best.unusedCards;
        if (!goingPair)
        {
            var exact = NewExactSearch(okeyCardId);
            best = exact.Finishing(hand) ?? evaluateHand(best, exact.Best(hand), okeyCardId, isGoingPair: false);
            TileUtils.mergeGroups(best.hand, okeyCardId, !isNormalOkey());
            leftover = OrderUnorderedTiles(best.unusedCards, okeyCardId);
        }
        best.hand.Add(leftover);
        return best;
    }

    static Node getNodeForPairHand(int[] currentHand, int okeyCardId)
    {
        var pairs = new List<int[]>();
        var okeys = new Stack<int>();
        var singles = new List<int>();
        foreach (var tile in currentHand)
        {
            var twin = Array.IndexOf(currentHand, TileUtils.getEquivalentCardId(tile));
            if (Tile.IsOkey(tile, okeyCardId)) okeys.Push(tile);
            else if (twin < 0) singles.Add(tile);
            else if (twin > Array.IndexOf(currentHand, tile)) pairs.Add([tile, currentHand[twin]]);
        }

        while (okeys.Count > 0 && singles.Count > 0)
        {
            pairs.Add([okeys.Pop(), singles[0]]);
            singles.RemoveAt(0);
        }
        if (okeys.Count == 2) pairs.Add([.. okeys.Reverse()]);
        else singles.AddRange(okeys);
        return new Node(pairs, [.. singles]);
    }

    Node getBestNodeForSerialHand(int[] currentHand, int okeyCardId)
    {
        var seeds = findGroups(currentHand, findRelations(currentHand, okeyCardId), okeyCardId);
        var hands = findHands(currentHand, seeds);
        if (hands.Count == 0) return new Node([], currentHand);
        var best = hands[0];
        foreach (var hand in hands) best = evaluateHand(best, hand, okeyCardId, isGoingPair: false);
        return addCardsToExistingGroupsAndFindBestNode(hands, best, okeyCardId);
    }

    /// <summary>For each place of the rack, the places whose tiles may come next to its tile in a group.</summary>
    int[][] findRelations(int[] currentHand, int okeyCardId)
    {
        int[] places = [.. Enumerable.Range(0, currentHand.Length)];
        return Array.ConvertAll(places, place =>
            Array.FindAll(places, next => next != place && MayFollow(currentHand[place], currentHand[next], okeyCardId)));
    }

    bool MayFollow(int tile, int next, int okeyCardId)
    {
        if (Tile.IsOkey(tile, okeyCardId) || Tile.IsOkey(next, okeyCardId)) return true;
        var number = Tile.NumberOf(tile, okeyCardId);
        var nextNumber = Tile.NumberOf(next, okeyCardId);
        if (!Tile.IsSameGroup(tile, next, okeyCardId)) return number == nextNumber;
        return nextNumber == number + 1 || (isNormalOkey() && number == Numbers - 1 && nextNumber == 0);
    }

    List<Seed> findGroups(int[] hand, int[][] cardRelations, int okeyCard)
    {
        var groups = new List<Seed>();
        var known = new HashSet<ulong>();
        Span<int> group = stackalloc int[SeedSize];
        for (var first = 0; first < hand.Length; first++)
        {
            foreach (var second in cardRelations[first])
            {
                foreach (var third in cardRelations[second])
                {
                    var places = 1UL << first | 1UL << second | 1UL << third;
                    if (third == first || known.Contains(places)) continue;
                    (group[0], group[1], group[2]) = (hand[first], hand[second], hand[third]);
                    if (!TileUtils.isSerial(group, okeyCard, isNormalOkey()) && !TileUtils.isMan(group, okeyCard)) continue;
                    known.Add(places);
                    groups.Add(new Seed(group.ToArray(), places));
                }
            }
            CheckTimeOverForSortingHand();
        }
        return groups;
    }

    /// <summary>One arrangement for each seed: the seed, and every other one that still fits, first come, first served.</summary>
    List<Node> findHands(int[] hand, List<Seed> groups)
    {
        var hands = new List<Node>(groups.Count);
        var known = new HashSet<ulong>();
        foreach (var seed in groups)
        {
            var taken = seed.Places;
            var together = new List<int[]> { seed.Tiles };
            foreach (var other in groups)
            {
                if ((other.Places & taken) != 0) continue;
                taken |= other.Places;
                together.Add(other.Tiles);
            }
            if (known.Add(KeyOf(together))) hands.Add(new Node(together, [.. hand.Where((_, place) => (taken >> place & 1) == 0)]));
            CheckTimeOverForSortingHand();
        }
        return hands;
    }

    Node addCardsToExistingGroupsAndFindBestNode(List<Node> hands, Node bestNode, int okeyCardId)
    {
        for (var size = SeedSize; size < getTotalDepth() && hands.Count > 0; size++)
        {
            var grown = new List<Node>();
            var known = new HashSet<ulong>();
            foreach (var node in hands)
            {
                var key = KeyOf(node.hand);
                for (var i = 0; i < node.hand.Count; i++)
                {
                    if (Grow(node.hand[i], node.unusedCards, okeyCardId) is not { } growth) continue;
                    // The same groups can be grown in many orders.
                    if (!known.Add(key - KeyOf(node.hand[i]) + KeyOf(growth.Group))) continue;
                    var hand = new List<int[]>(node.hand) { [i] = growth.Group };
                    var next = new Node(hand, TileUtils.removeElementFromArr(node.unusedCards, growth.Tile));
                    bestNode = evaluateHand(bestNode, next, okeyCardId, isGoingPair: false);
                    grown.Add(next);
                }
            }
            hands = grown;
            CheckTimeOverForSortingHand();
        }
        return bestNode;
    }

    // One number for the same groups in any order.
    static ulong KeyOf(List<int[]> groups)
    {
        var key = 0UL;
        foreach (var group in groups) key += KeyOf(group);
        return key;
    }

    static ulong KeyOf(int[] group)
    {
        var key = 0UL;
        foreach (var tile in group) key = (key + (ulong)tile + 1) * 0x9E3779B97F4A7C15;
        return key ^ key >> 32;
    }

    (int[] Group, int Tile)? Grow(int[] group, int[] unused, int okeyCardId)
    {
        if (TileUtils.isMan(group, okeyCardId))
        {
            return group.Length == SeedSize && FindMate(group, unused, okeyCardId) is >= 0 and var mate
                ? ([.. group, mate], mate)
                : null;
        }
        var next = Find(unused, findRealCardIdThatCanAddAtTheEndOfGroup(group, okeyCardId));
        if (next >= 0) return ([.. group, next], next);
        var before = Find(unused, findRealCardIdThatCanAddAtTheBeginningOfGroup(group, okeyCardId));
        return before >= 0 ? ([before, .. group], before) : null;
    }

    // The last colour that the set lacks and the rack has.
    static int FindMate(int[] set, int[] unused, int okeyCardId)
    {
        var number = Tile.NumberOf(Tile.GetFirstNonOkeyTileFromHead(set, okeyCardId), okeyCardId);
        for (var color = Colors - 1; color >= 0; color--)
        {
            var isThere = Array.Exists(set, id => !Tile.IsOkey(id, okeyCardId) && (int)Tile.GetTileColor(id, okeyCardId) == color);
            if (!isThere && Find(unused, color * Numbers + number) is >= 0 and var mate) return mate;
        }
        return -1;
    }

    static int Find(int[] unused, int face)
    {
        if (face < 0) return -1;
        if (Array.IndexOf(unused, face) >= 0) return face;
        return Array.IndexOf(unused, face + Tile.FacesInPack) >= 0 ? face + Tile.FacesInPack : -1;
    }

    int findRealCardIdThatCanAddAtTheEndOfGroup(int[] group, int okeyCardId)
    {
        var (color, first) = StartOf(group, okeyCardId);
        var next = first + group.Length;
        if (next == Numbers && isNormalOkey()) next = 0;
        return next < Numbers ? color * Numbers + next : -1;
    }

    static int findRealCardIdThatCanAddAtTheBeginningOfGroup(int[] group, int okeyCardId)
    {
        var (color, first) = StartOf(group, okeyCardId);
        return first > 0 ? color * Numbers + first - 1 : -1;
    }

    // A run always holds a plain tile: there are only two okeys.
    static (int Color, int Number) StartOf(int[] run, int okeyCardId)
    {
        var plain = Tile.GetFirstNonOkeyTileFromHead(run, okeyCardId);
        return ((int)Tile.GetTileColor(plain, okeyCardId), Tile.NumberOf(plain, okeyCardId) - Array.IndexOf(run, plain));
    }

    static int[] OrderUnorderedTiles(int[] hand, int okeyCardId) =>
    [
        .. Tile.OrderBySuitAscending(Tile.RemoveOkeyTilesFromHand(hand, okeyCardId), okeyCardId),
        .. Tile.GetOkeyTilesFromMyHand(hand, okeyCardId),
    ];

    void CheckTimeOverForSortingHand()
    {
        if (clock.GetElapsedTime(startTime).TotalMilliseconds > MAX_EXECUTION_TIME) throw new TimeoutException("Okey Sorting Timeout.");
    }
}
