namespace Tarvo.Game.Tables.Chat;

/// <summary>The speech bubble of a seat. A new line replaces the one that it shows.</summary>
public sealed class PublicChatItem : UITooltip
{
    const int LineLength = 22;
    const float EmojiSize = 112, ShortestTime = 0.5f;

    readonly Label speaker = Title("", 22, Palette.BlueText, TextAlign.Center);
    GifImage image = null!;
    double end;

    public PublicChatItem() => HideOnAnyKeyDown = false;

    /// <summary>False while it would cover something that the player needs to see.</summary>
    public bool HasRoom { get; set; } = true;

    /// <summary>Stands above the words where the bubble's place doesn't tell whose they are.</summary>
    public string Speaker { set => speaker.Text = value; }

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

    /// <summary>Moves what it shows to another bubble for the rest of its time, unless that one shows something for longer.</summary>
    public void MoveTo(PublicChatItem other, string name)
    {
        if (other.IsOn && other.end > end) return;
        other.Speaker = name;
        var left = Math.Max(ShortestTime, (float)(end - Engine.Time.Now));
        if (image.Object.ActiveSelf) other.ShowEmoji(image.AssetUrl, left);
        else other.ShowText(Caption.Text, left);
        Hide();
    }

    protected override Part Content() => Column(
        speaker, Row(Caption, image = WebImage().Sized(EmojiSize, EmojiSize).Named("Emoji")).Centered());

    void Present(Component content, float seconds)
    {
        AudioManager.Play(SOUNDS.BUBBLE);
        speaker.Object.SetActive(speaker.Text != "");
        Caption.Object.SetActive(content == Caption);
        image.Object.SetActive(content == image);
        end = Engine.Time.Now + seconds;
        Show(seconds, isForce: true);
    }
}
