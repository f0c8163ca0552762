namespace Tarvo.Game.MiniGames.HorseRace;

/// <summary>A horse's number on a disc of its colour.</summary>
public sealed class WinnerHorseSetter(float size) : View
{
    Image disc = null!;
    Label numberText = null!;

    public int Number { get; private set; }

    /// <summary>It is hidden for a number that no horse has.</summary>
    public void SetData(int number) => SetData(number, HorseData.Of(number));

    public void SetData(int number, HorseData? horse)
    {
        Number = number;
        Object.SetActive(horse != null);
        if (horse == null) return;
        (disc.Sprite, numberText.Text) = (horse.BetHorseColorSprite, $"{number}");
        (numberText.Tint, numberText.Shadow) = (horse.Ink, horse.Outline);
    }

    protected override Part[] Build() =>
        [disc = Panel(Plates.Knob, numberText = Title("", 0.6f * size, align: TextAlign.Center).Fill()).Sized(size, size)];
}
