using Tarvo.Game.Art;
using Tarvo.Game.Look;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.MiniGames.Unused;
using Tarvo.Game.Widgets.Animations;
using Tarvo.Protocol;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Harness.Widgets.EffectPages;

namespace Tarvo.Harness.Widgets;

/// <summary>Parts of mini-games that no screen shows as they are here.</summary>
static class MiniGamePages
{
    public static Component Toys()
    {
        var dice = new BasicRoll().AtCenter(0, -60, 300, 200);
        dice.SetAnimationTime(1.5f, 0.7f);
        var reels = new SlotMachineManager().Fill(20, 20, 20, 20);
        var (across, upward) = (Scale(isHorizontal: true).AtFoot(0, 60, 180, 20), Scale(isHorizontal: false).AtLeft(30, -30, 20, 160));
        return Samples([
            Sample("Dice", dice, Button(Plates.Green, "Roll", 26).AtFoot(0, 50).OnClick(() => dice.Roll([6, 1]))),
            Sample("Payoffs", Payoffs()),
            Sample("Scales", across, upward,
                Button(Plates.Blue, "Shift", 26).AtCenter().OnClick(() => Array.ForEach([across, upward], scale => scale.Shift(5)))),
            Sample("Five reels", reels.Animated(new AtStart(() => reels.Initialize(SlotItemData.Items, new(5, 5))))),
            Sample("Silent button", new ScratchAndWinButton().AtCenter(0, 0, 220, 110)),
            .. Enum.GetValues<LightBlinker.BlinkType>().Select(Lights),
        ]);
    }

    static AxisShifter Scale(bool isHorizontal) =>
        new(() => Panel(Treasures.Chip).Sized(20, 20), numberOfPoints: 6, isHorizontal, reverseDirection: !isHorizontal);

    static Part Lights(LightBlinker.BlinkType type)
    {
        var ring = new LightBlinker(130).Fill();
        return Sample($"{type}", ring.Animated(new AtStart(() => ring.BlinkLights(type))));
    }

    static OpacityGroup Payoffs()
    {
        ColumnLayout[] lists = [.. Enumerable.Range(0, 2).Select(i => Column().Gaps(8, 8).On(Plates.Well).At(14 + 147 * i, 14, 140, 190))];
        foreach (var list in lists) list.Object.Add<Clip>();
        var toggle = Button(Plates.Blue, "Pays", 26).AtFoot(0, 50);
        var payoffs = new DynamicPayoffPopoverController(toggle, new(140, 190), lists);
        payoffs.UpdatePopovers(new(new SFSObject().PutInts("itemIds", [0, 1, 2, 3, 4])
            .PutArray("combos", Enumerable.Range(1, 5).Select(Combo).ToSFSArray())));
        return Group([.. lists, toggle.OnClick(payoffs.UpdateState)]).Fill().Animated(payoffs);

        static SFSObject Combo(int item) => new SFSObject().PutFloat("m", item).PutInts("combo", [item - 1]);
    }
}
