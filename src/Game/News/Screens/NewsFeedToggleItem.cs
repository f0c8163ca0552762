/*
 * Builds one pressable row of a news list and passes the item to the given callback when it is
 * pressed. Build creates the background and ribbon that Show later changes, so Show needs a built
 * view.
 */
namespace Tarvo.Game.News.Screens;

/// <summary>An item's short title in the list, with a ribbon while it is unread.</summary>
sealed class NewsFeedToggleItem(NewsFeedViewModel item, Action<NewsFeedViewModel> pressed) : View
{
    Image ground = null!;
    Image newRibbon = null!;

    public void Show(int? selectedId)
    {
        // Compares ids, so a null selection matches no item and leaves the plain plate.
        ground.Sprite = item.Id == selectedId ? Plates.BestRow : Plates.Row;
        newRibbon.Object.SetActive(!item.DidRead);
    }

    protected override Part[] Build()
    {
        this.Sized(height: 96);
        return
        [
            New<Button>($"News{item.Id}",
                ground = Panel(Plates.Row).Fill(),
                Row(Panel(NewsBundles.PictureOf(item)).Sized(64, 64),
                    Title(item.ShortSubject, 28).Cuttable().Grow(),
                    newRibbon = NewMark()).Gaps(14, new Padding(18, 0, 20, 0)).Fill()).Fill().OnClick(() => pressed(item)),
        ];
    }
}
