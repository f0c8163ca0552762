namespace Tarvo.Game.Tables.Okey;

/// <summary>The tags of the areas on which a tile can be dropped.</summary>
public static class TagList
{
    public const string CellController = "CellController", ThrowArea = "ThrowArea", Stack = "Stack", PlayerStack = "PlayerStack";

    /// <summary>An area that reaches beyond its parent, so that a drop needn't be exact.</summary>
    public static HitArea Area(string tag, float margin)
    {
        var area = New<HitArea>(tag).Fill(-margin, -margin, -margin, -margin);
        area.Object.Tag = tag;
        return area;
    }
}
