namespace Tarvo.Game.Tables.Chat;

/// <summary>The speech bubble of a seat. A new line replaces the one that it shows.</summary>
public sealed class PublicChatItem : UITooltip
{
    const int LineLength = 22;
    const float EmojiSize = 112;

    GifImage image = null!;

    public PublicChatItem() => HideOnAnyKeyDown = false;

    public void ShowText(string text, float seconds)
    {
        Caption.Text = StringUtils.WrapTextStr(text, LineLength);
        Present(Caption, seconds);
    }

    public void ShowEmoji(string bundleName, float seconds)
    {
        image.Load(bundleName, "emoji", forceBundle: true);
        if (image.State == GifImage.UI_STATE.READY) Present(image, seconds);
        else Hide();
    }

    protected override Part Content() => Row(Caption, image = WebImage().Sized(EmojiSize, EmojiSize).Named("Emoji"));

    void Present(Component content, float seconds)
    {
        AudioManager.Play(SOUNDS.BUBBLE);
        Caption.Object.SetActive(content == Caption);
        image.Object.SetActive(content == image);
        Show(seconds, isForce: true);
    }
}
