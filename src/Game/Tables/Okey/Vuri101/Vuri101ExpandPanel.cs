namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>The toggle that keeps the laid groups large on the others' turns.</summary>
public sealed class Vuri101ExpandPanel : View
{
    IconGraphic icon = null!;
    int? room;

    public bool PlayerPrefExpadMode
    {
        get;
        set
        {
            field = value;
            icon.Icon = value ? Icons.ArrowCollapse : Icons.ArrowExpand;
        }
    }

    /// <summary>At a new table the player first wants to see who is there. After a lost connection it is the same table.</summary>
    public void ComeTo(int? nextRoom)
    {
        if (nextRoom == null || nextRoom != room) PlayerPrefExpadMode = false;
        room = nextRoom;
    }

    protected override Part[] Build() =>
    [
        Button(Plates.Quiet, "Expand", icon = Icon(Icons.ArrowExpand).Share(0.55f))
            .OnClick(() => ((OkeyGame101)GameManager.CurrentGame!).OnExpandUIUpdate()).Fill(),
    ];
}
