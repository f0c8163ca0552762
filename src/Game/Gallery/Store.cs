/*
 * Sells offers against balances that the store holds itself. Open sets them, Buy changes them and
 * reports the new totals through Bought, so that whoever opened the store can take them over.
 * ShowOffers keeps the tab and the active shelf together, whether the call comes from a tab, a
 * balance or an offer that costs too much.
 */
using Material.Icons;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>A pop-up with tabs and offers. What costs gems can be had; real money is for the real store.</summary>
public sealed partial class Store : Popup
{
    /// <summary>
    /// The first three are positions in sorts and have to move with its entries; FreeChips is an
    /// amount.
    /// </summary>
    const int Chips = 0, Gems = 1, Privileges = 2, FreeChips = 5000;

    /// <summary>
    /// Price is in gems and Chips is what gets added; Name, Amount and Money only matter for the
    /// tile. Another size of chip pack therefore needs both its Name and its Chips changed.
    /// </summary>
    record Offer(string Name, string Amount, MaterialIconKind Icon, string Color, int Price = 0, string Money = "", int Chips = 0, float Turn = 0);

    static readonly (string Name, Offer[] Offers)[] sorts =
    [
        ("Çip",
        [
            new("10.000", "", MaterialIconKind.PokerChip, "#FFC94D", 10, Chips: 10_000),
            new("50.000", "", MaterialIconKind.PokerChip, "#FFC94D", 40, Chips: 50_000),
            new("250.000", "EN ÇOK ALINAN", MaterialIconKind.PokerChip, "#FFC94D", 150, Chips: 250_000),
        ]),
        ("Elmas",
        [
            new("50", "", MaterialIconKind.Diamond, "#C79AFF", Money: "₺ 49,99"),
            new("200", "+%10", MaterialIconKind.Diamond, "#C79AFF", Money: "₺ 179,99"),
            new("1.000", "+%25", MaterialIconKind.Diamond, "#C79AFF", Money: "₺ 799,99"),
        ]),
        ("Ayrıcalıklar",
        [
            new("Özel Masa", "1 GÜN", MaterialIconKind.TableFurniture, "#8FD3FF", 50),
            new("Reklamsız", "7 GÜN", MaterialIconKind.Cancel, "#FF9D8F", 120, Turn: 90),
            new("Megafon", "5 ADET", MaterialIconKind.Bullhorn, "#FFC94D", 15),
            new("Avatar Kutusu", "30 GÜN", MaterialIconKind.AccountStar, "#C79AFF", 80),
            new("Kimler Baktı", "7 GÜN", MaterialIconKind.Eye, "#7FE5B0", 40),
            new("Günlük Hediye", "", MaterialIconKind.GiftOpen, "#FFAFA5", Chips: FreeChips),
        ]),
        ("Fırsatlar",
        [
            new("Hoş Geldin", "İLK ALIŞ", MaterialIconKind.PackageVariant, "#7FE5B0", Money: "₺ 29,99"),
            new("Hafta Sonu", "2 GÜN", MaterialIconKind.PartyPopper, "#FFAFA5", Money: "₺ 99,99"),
        ]),
    ];

    /// <summary>Told with the chips and gems that the player has after buying something.</summary>
    public event Action<long, long>? Bought;

    /// <summary>Opens for a player who has this much.</summary>
    public void Open(long chips, long gems)
    {
        (this.chips.Amount, this.gems.Amount) = (chips, gems);
        Open();
    }

    protected override void OnStart()
    {
        tabs.OnTabChangeEvent += ShowOffers;
        chips.MoreWanted += () => ShowOffers(Chips);
        gems.MoreWanted += () => ShowOffers(Gems);
    }

    void ShowOffers(int sort)
    {
        tabs.CurrentTabIndex = sort;
        for (var i = 0; i < shelves.Length; i++) shelves[i].Object.SetActive(i == sort);
    }

    void Buy(Offer offer)
    {
        // With 30 gems an offer for 40 changes nothing and leads to the gem shelf; with exactly 40
        // it goes through and leaves 0. An offer for money has Price 0 and Chips 0, so it leaves
        // both balances as they are and still raises Bought.
        if (offer.Price > gems.Amount)
        {
            ShowOffers(Gems);
            return;
        }
        gems.Amount -= offer.Price;
        chips.Amount += offer.Chips;
        Bought?.Invoke(chips.Amount, gems.Amount);
    }
}
