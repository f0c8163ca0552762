using System.Globalization;

namespace Tarvo.Game.Teams;

public enum OrderType { MEMBER_INFO, ACTIVENESS, CHIP_AID, LEVEL, EVENT_EARNING }

public enum OrderBy { ASC, DESC }

/// <summary>An order of a team's members.</summary>
public sealed record MemberOrder(OrderType OrderType, OrderBy OrderBy)
{
    public static readonly MemberOrder Default = new(OrderType.EVENT_EARNING, OrderBy.DESC);

    /// <summary>DESC reverses the whole list, and so every key.</summary>
    /// <param name="now">The server's time. It is taken once, or those who are online would change places.</param>
    public List<TeamPerson> Sort(IEnumerable<TeamPerson> people, long now)
    {
        List<TeamPerson> sorted = [.. OrderType switch
        {
            OrderType.MEMBER_INFO => people.OrderByDescending(it => it.Role).ThenByDescending(it => it.CollectedCupCount)
                .ThenByDescending(Seen).ThenBy(it => it.Name, StringComparer.Create(CultureInfo.CurrentUICulture, ignoreCase: true)),
            OrderType.ACTIVENESS => people.OrderByDescending(Seen),
            OrderType.CHIP_AID => people.OrderBy(it => it.ChipAid).ThenBy(Seen),
            OrderType.LEVEL => people.OrderBy(it => it.Level).ThenBy(Seen),
            _ => people.OrderBy(it => it.CollectedCupCount).ThenBy(Seen).ThenByDescending(it => it.Role),
        }];
        if (OrderBy == OrderBy.DESC) sorted.Reverse();
        return sorted;

        long Seen(TeamPerson person) => person.IsOnline == true ? now : person.LastOnline;
    }
}
