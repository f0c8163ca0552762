namespace Tarvo.Game.Widgets;

/// <summary>A place at the left of a ranking's row. The first three stand on their metal.</summary>
public sealed class RankMark : View
{
    readonly Label number = Title("", 30, align: TextAlign.Center);
    readonly Image medal = New<Image>("Medal");

    /// <summary>0 for none.</summary>
    public int Place
    {
        set
        {
            var hasMedal = value is >= 1 and <= 3;
            (number.Text, number.Tint) = (value == 0 ? "–" : $"{value}", hasMedal ? Palette.MedalText : Palette.SecondText);
            medal.Sprite = hasMedal ? Plates.Medal(value) : null;
        }
    }

    protected override Part[] Build()
    {
        this.Sized(64, 64);
        return [medal.Fill(3, 3, 3, 3), number.Fill()];
    }
}
