using Material.Icons;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;

namespace Tarvo.Game.Gallery;

/// <summary>The end of a game as the design page shows it: the places appear from the last to the first, and the win has its moment.</summary>
[Entry("Sonuç", Shelf.Screens, MaterialIconKind.PodiumGold, Place = 7)]
public sealed partial class ResultPage : Page
{
    static readonly Score[] scores =
    [
        new(1, "Defne", Portraits.Avatar(2), 9, 62, Prize: 8000),
        new(2, "Mert", Portraits.Avatar(3), 4, 41),
        new(3, "Selin", Portraits.Avatar(10), -5, 18),
        new(4, "Kerem", Portraits.Avatar(1), -6, -3),
    ];

    protected override void OnStart()
    {
        lobby.Clicked += () => Leave("lobby");
        again.Clicked += () => Leave("table-batak");
        StartRoutine(Celebrate());
    }

    IEnumerator<Wait> Celebrate()
    {
        title.Rect.Scale = default;
        yield return Wait.Seconds(scores.Length * Motion.NextRow);
        title.Rect.ScaleTo(1, 0.45).Ease(Ease.OutBack);
        Engine.Sounds.Play(RewardSounds.Win);
        Engine.Sounds.Play(RewardSounds.Balance, volume: 0.5f, delay: 0.3);
        confetti.Burst(title.Rect.WorldPosition, 120);
        chips.Burst(title.Rect.WorldPosition, 24);
    }
}
