using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Look;

/// <summary>A row of choices, one of them taken. The light behind the chosen one slides to the next.</summary>
public sealed class Tabs : View
{
    const float Gap = 14;
    const double Seconds = 0.2;

    UIRect? light;
    Label[] captions = [];

    /// <summary>Told when the player chose another one.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Texts { get; set; } = [];
    public float Size { get; set; } = 28;

    /// <summary>The room on both sides of a text.</summary>
    public float Margin { get; set; } = 33.5f;

    public int Chosen
    {
        get;
        set
        {
            if (Change(ref field, value) && light != null) Show(Seconds);
        }
    }

    protected override Part[] Build()
    {
        captions = [.. Texts.Select(text => Title(text, Size, align: TextAlign.Center))];
        var grounds = new Part[captions.Length];
        float left = 0;
        for (var i = 0; i < captions.Length; i++)
        {
            var number = i;
            var width = MathF.Round(captions[i].PreferredWidth + 2 * Margin);
            var button = New<Button>(Texts[i]).At(left, 0, width, Rect.Size.Y);
            button.Object.Add<Image>().Sprite = Plates.Tab;
            button.Clicked += () => Choose(number);
            captions[i].At(left, 0, width, Rect.Size.Y);
            grounds[i] = button;
            left += width + Gap;
        }
        var chosen = Panel(Plates.ChosenTab);
        chosen.TakesHits = false;
        light = chosen.Rect;
        Show(0);
        return [.. grounds, chosen, .. captions.Select(caption => (Part)caption)];
    }

    void Choose(int number)
    {
        if (Chosen == number) return;
        Chosen = number;
        Changed?.Invoke(number);
    }

    void Show(double seconds)
    {
        var target = captions[Chosen].Rect;
        for (var i = 0; i < captions.Length; i++)
            captions[i].TintTo(i == Chosen ? Palette.DarkText : Palette.SecondText, seconds).Unscaled();
        light!.AnchorMin = light.AnchorMax = target.AnchorMin;
        Tween.KillAll(light);
        if (seconds == 0)
        {
            light.Position = target.Position;
            light.SizeDelta = target.SizeDelta;
            return;
        }
        light.MoveTo(target.Position, seconds).Unscaled();
        light.ResizeTo(target.SizeDelta, seconds).Unscaled();
    }
}
