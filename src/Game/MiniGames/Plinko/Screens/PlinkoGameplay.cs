using Tarvo.Game.Chat;
using Tarvo.Game.MiniGames.Rooms;

namespace Tarvo.Game.MiniGames.Plinko.Screens;

/// <summary>The room in which everybody drops chips on one board.</summary>
[Menu(Menus.PlinkoOnline)]
public sealed partial class PlinkoGameplay() : BaseOfMiniGameRoom<PlinkoPlayer>(seats: 6)
{
    const float SameMultiplier = 1e-6f;

    /// <summary>Big winners who haven't been announced, in the order in which the server told of them.</summary>
    readonly List<PlinkoWinner> winnersHistory = [];

    protected internal override Button MainButton => plinkoTab.PlayButton.Button;

    protected override void OnBeforeShow(object? param) => winnersHistory.Clear();

    protected override void OnAfterShow(object? param)
    {
        new InformerSubRequest(InformerChannels.PLINKO_ONLINE).Send();
        Listen(PlinkoChannels.OnPlinkoOnlineResponse, OnPlinkoResponse);
        Listen(ChatChannels.OnInformerResponse, OnWinnerNotify);
        AudioManager.StopMusic();
    }

    protected override void OnAfterHide()
    {
        new InformerUnsubRequest(InformerChannels.PLINKO_ONLINE).Send();
        AudioManager.SetDefaultMusic();
    }

    // While the board loads no chip falls, and nothing would bring the seat's win.
    void OnPlinkoResponse(PlinkoResponseViewModel response)
    {
        if (response.ResultCode == MinigameResultcode.Successful && machine.State == MachineState.Ready)
            GetPlayerByDbId(response.UserId)?.UpdateChip(-response.BetAmount);
    }

    void OnResponseProceeded(PlinkoResponseViewModel response, bool allDone)
    {
        var seat = GetPlayerByDbId(response.UserId);
        if (allDone) seat?.SyncBalance();
        else seat?.UpdateChip(response.Reward);

        var multipliers = plinkoTab.Multipliers;
        if ((uint)response.SlotIndex >= multipliers.Count) return;
        var multiplier = multipliers[response.SlotIndex];
        if (winnersHistory.Find(IsThisWin) is { } winner) Announce(winner);
        AnnounceOthers();
        if (multiplier >= machine.CurrentConfig?.MultiplierAnnounce) seat?.ShowMultiplierAnimation(multiplier);

        bool IsThisWin(PlinkoWinner it) =>
            it.DbId == response.UserId && Math.Abs(it.HighestMultiplier - multiplier) <= SameMultiplier * multiplier;
    }

    void OnWinnerNotify(BaseOfInformerResponse lines)
    {
        if (lines.Channel != InformerChannels.PLINKO_ONLINE) return;
        winnersHistory.AddRange(lines.Details.OfType<PlinkoWinner>());
        AnnounceOthers();
    }

    /// <summary>A winner in this room is announced when their chip lands; later announcements wait.</summary>
    void AnnounceOthers()
    {
        while (winnersHistory is [var winner, ..] && GetPlayerByDbId(winner.DbId) == null) Announce(winner);
    }

    void Announce(PlinkoWinner winner)
    {
        winnersHistory.Remove(winner);
        banner.Enqueue(winner);
    }
}
