namespace Tarvo.Game.Foundation.Unused;

/// <summary>The layers in which things are drawn, the later ones over the earlier.</summary>
public enum SortingLayers { DEFAULT, TUTORIAL }

public static class SortingLayerName
{
    public static string GetName(SortingLayers layer) => layer == SortingLayers.TUTORIAL ? "Tutorial" : "Default";
}
