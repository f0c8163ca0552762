namespace Tarvo.Game.Teams.Screens;

/// <summary>
/// The head of a column of members. A press sorts by it, the next one the other way round. After a press on
/// another column, the first press here brings back the former order.
/// </summary>
sealed class TeamMemberOrderItem(OrderType orderType, Action<MemberOrder> sort) : View
{
    readonly Label caption = Label(T($"TEAM.ORDER.{orderType}"), 22);
    readonly IconGraphic arrow = Icon(Icons.MenuDown, Palette.Gold);
    Toggle toggle = null!;
    bool isMine;

    public void Reset()
    {
        toggle.SetQuietly(false);
        isMine = false;
    }

    public void Show(MemberOrder order)
    {
        var wasMine = isMine;
        isMine = order.OrderType == orderType;
        if (wasMine && !isMine) toggle.SetQuietly(!toggle.IsOn);
        caption.Tint = isMine ? Palette.Gold : Palette.SecondText;
        arrow.Icon = order.OrderBy == OrderBy.ASC ? Icons.MenuUp : Icons.MenuDown;
        arrow.Object.SetActive(isMine);
    }

    protected override Part[] Build()
    {
        this.Sized(height: SmallestControl).Named($"Order{orderType}");
        toggle = Object.Add(new Toggle { Repeats = true });
        toggle.Changed += isOn => sort(new(orderType, isOn ? OrderBy.ASC : OrderBy.DESC));
        Object.Add(new SoundInteractable());
        return [Panel(Plates.Tab).Fill(), Row(caption.With(arrow.Sized(32, 32).Beside(Side.Right, 0))).Centered().Fill(8, 0, 8)];
    }
}
