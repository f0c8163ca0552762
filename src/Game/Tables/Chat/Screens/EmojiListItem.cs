/*
 * One cell of an emoji grid: setting EmojiData names the button and loads the picture, and a press
 * sends that emoji through the current room chat, which applies its own limits on pace and
 * repeats.
 */
using Tarvo.Game.Chat;

namespace Tarvo.Game.Tables.Chat.Screens;

/// <summary>A press sends the picture and closes the chat, so that the player sees it arrive.</summary>
public sealed class EmojiListItem : View
{
    static readonly VectorSprite ground = Plates.Flat(Color.White.WithAlpha(0.07f), 20);

    GifImage image = null!;
    Button button = null!;
    EmojiViewModel? emoji;

    public EmojiViewModel EmojiData
    {
        set
        {
            emoji = value;
            button.Named($"Emoji_{value.BundleName}");
            image.Load(value.BundleName, "emoji", forceBundle: true);
        }
    }

    protected override Part[] Build() =>
        [button = Panel(ground, image = WebImage().Fill(8, 8, 8, 8)).Fill().Object.Add<Button>().OnClick(OnSendEmojiBtnClicked)];

    void OnSendEmojiBtnClicked()
    {
        // A refused emoji leaves the menu open, so that the notice with the reason can be read.
        // With checkMuted false, a muted account isn't stopped here.
        if (emoji is not { BundleName: { } name } || GameManager.PublicChatController is not { } chat) return;
        if (chat.SendPublicMessage(new SendEmojiRequest(name, emoji.Category, emoji.Id), checkMuted: false))
            MenuManager.GetMenu(Menus.PublicChat)?.ReturnPreviousMenu();
    }
}
