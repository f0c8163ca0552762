namespace Tarvo.Game.Shell;

/// <summary>What is drawn over what. The numbers are canvas orders: a part that raises itself stays below the next layer.</summary>
public enum MenuLayer { Screens = 0, Popups = 100, Tutorial = 150, Overlays = 200, Dialogs = 300, Toasts = 400 }

/// <summary>One object for each layer, as large as the window and at least as wide as the design.</summary>
sealed class MenuLayers
{
    readonly Dictionary<MenuLayer, SceneObject> layers = [];

    public MenuLayers(SceneObject root)
    {
        root.Add<DesignScaler>().TakesHits = false;
        foreach (var layer in Enum.GetValues<MenuLayer>())
        {
            var canvas = New<Canvas>($"{layer}").Fill();
            (canvas.Enabled, canvas.Order) = (layer != MenuLayer.Screens, (int)layer);
            canvas.Object.SetParent(root);
            layers[layer] = canvas.Object;
        }
    }

    public SceneObject this[MenuLayer layer] => layers[layer];
}
