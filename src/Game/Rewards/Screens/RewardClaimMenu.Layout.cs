/*
 * Builds the claim pop-up and drives what is seen of it. ShowProducts lays out the items in
 * currentItems and hides both the panel and the stage. Then either ShowPanel announces the reward
 * and waits for the collect button, or the claim starts at once. Reveal swaps the panel for the
 * stage and returns its sequence, to which the claim adds its own steps on the same clock.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.Rewards.Screens;

partial class RewardClaimMenu
{
    const float GridHeight = 760;

    Button collectBtn = null!, skipAreaButton = null!;
    IAPBtnFeature chips = null!, gems = null!;
    Photo owner = null!;
    ColumnLayout panel = null!, grid = null!;
    OpacityGroup stage = null!;
    Image rays = null!, icon = null!;
    Label heading = null!, titleText = null!, descriptionText = null!;
    ProductStrip preview = null!;
    Particles confetti = null!;

    public override bool IsPopup => true;

    protected override Part[] Build() =>
    [
        Panel(Plates.Dusk).Fill(),
        skipAreaButton = New<Button>("Skip", New<HitArea>("Area").Fill()).Fill().OnClick(() => Hide()),
        Splendor.Untouchable(
            stage = Group(
                rays = Panel(Splendor.Rays).AtCenter(0, 0, 1000, 1000),
                heading = Title(T("REWARD_CLAIM.TITLE"), 72, Palette.Gold, TextAlign.Center).Over(DeepShadow).AtCenter(0, 0, 1000, 96),
                confetti = Splendor.Fountain(Showers.Confetti),
                grid = Column().Gaps(24).Centered().AtCenter(0, 20, 1800, GridHeight)).Fill(),
            owner = MyAvatar().At(32, 24, 96, 96),
            Row(chips = Balance(IAPBtnFeature.TYPE.CHIP), gems = Balance(IAPBtnFeature.TYPE.TARVO_MONEY)).Gaps(18).AtRight(240, 42)),
        panel = Announcement().AtCenter(0, 0, 800).Arrives(0),
    ];

    /// <summary>
    /// The menu moves these counters itself. If they followed the account, they could jump before
    /// the icons have arrived.
    /// </summary>
    static IAPBtnFeature Balance(IAPBtnFeature.TYPE type) => new(type) { AutoUpdate = false };

    static VectorSprite PictureOf(COLLECT_UI_TYPES type) => type switch
    {
        COLLECT_UI_TYPES.REWARDED_VIDEO => Things.Video,
        COLLECT_UI_TYPES.KNOCKOUT => Awards.Cup(1),
        COLLECT_UI_TYPES.MAINTENANCE => Things.Robot,
        COLLECT_UI_TYPES.TUTORIAL => Awards.Star,
        COLLECT_UI_TYPES.LUCKY_CHEST => ChestArt.Open(2),
        _ => Things.GiftBox,
    };

    /// <summary>Only some days have a text of their own.</summary>
    static string OfDay(string prefix, int day) => prefix + (Localization.IsKeyExist(prefix + day) ? day : 1);

    ColumnLayout Announcement() => Column(
        Group(Panel(Splendor.Glow).AtCenter(0, 0, 420, 420), icon = Panel(Things.GiftBox).AtCenter(0, 0, 230, 230)).Sized(height: 240),
        titleText = Title("", 48, align: TextAlign.Center).Wrapped(2),
        descriptionText = Label("", 28, color: Palette.SecondText, align: TextAlign.Center).Wrapped(),
        preview = ProductRow(size: 130),
        collectBtn = Button(Plates.Green, T("COLLECT"), 38).Sized(400).OnClick(OnCollectedBtnClicked)
    ).Gaps(24, padding: 48).Centered().On(Plates.Panel);

    void ShowPanel(Args args)
    {
        // Without RewelcomeRewardDetails the day is 0. OfDay falls back to day 1 for a day without
        // a key, and checks name and bonus text separately: on day 3 one may be its own and the
        // other that of day 1.
        var (type, day) = (args.CollectType, (args.RewardResponse?.Details as RewelcomeRewardDetails)?.Day ?? 0);
        (titleText.Words, descriptionText.Words) = type == COLLECT_UI_TYPES.WELCOME
            ? (T(OfDay("WELCOME_NAME_DAY", day), Account.Name.InSentence()), T(OfDay("WELCOME_BONUS_DAY", day)))
            : (T($"REWARD_CLAIM.{type}.TITLE"), T($"REWARD_CLAIM.{type}"));
        icon.Sprite = PictureOf(type);
        preview.Show(args.Rewards);
        // An active panel also makes the collect button the MainButton; once Reveal hides it, that
        // is the skip area.
        panel.Object.SetActive(true);
        AudioManager.Play(SOUNDS.LIGHT_BOX);
    }

    void ShowProducts(IReadOnlyList<ProductItem> products)
    {
        // The extra 0.4 of a row leaves room for the gaps. Three products get one row at the cap
        // of 360, five get two rows of 760 / 2.4 = 316, nine get three rows of 760 / 3.4 = 223.
        var rows = products.Count switch { < 4 => 1, < 9 => 2, _ => 3 };
        var size = Math.Min(360, GridHeight / (rows + 0.4f));
        currentItems = [.. products.Select(product => new RewardClaimMenuItem(product, size).Sized(size, size))];
        // Rounds up, so there are never more lines than rows: five products in two rows give 3 +
        // 2, ten in three give 4 + 4 + 2. The minimum of 1 is for an empty list, since Chunk
        // throws on 0.
        grid.Refill(currentItems.Chunk(Math.Max(1, (products.Count + rows - 1) / rows))
            .Select(row => Row([.. row.Select(item => (Part)item)]).Gaps(40).Centered()));
        heading.Rect.Position = new(0, rows * size / 2 + 70);
        // The photo is the target of products without a counter, so it shows only if there is one.
        owner.Object.SetActive(products.Any(product => BalanceOf(product) == null));
        stage.Object.SetActive(false);
        panel.Object.SetActive(false);
    }

    /// <summary>The products spring up one after the other in front of turning rays.</summary>
    Sequence Reveal()
    {
        panel.Object.SetActive(false);
        stage.Object.SetActive(true);
        (rays.Rect.Scale, rays.Rect.Rotation, heading.Rect.Scale) = (Vector3.Zero, Vector3.Zero, Vector3.Zero);
        confetti.Burst(Rect.WorldPosition, 90);
        AudioManager.Play(SOUNDS.SOFT_CHIMES);
        var show = new Sequence(this)
            .Insert(0, rays.Rect.ScaleTo(1, 0.4))
            .Insert(0, rays.Rect.SpinTo(-50, EndAt).Ease(Ease.Linear))
            .Insert(0.1, heading.Rect.ScaleTo(1, 0.35).Ease(Ease.OutBack));
        foreach (var (index, item) in currentItems.Index())
        {
            item.Rect.Scale = Vector3.Zero;
            // The delay is shared out over 0.4 seconds whatever the count: four items start at 0,
            // 0.1, 0.2 and 0.3. The last has thus landed before 0.8, ahead of FlyAt at 0.9.
            show.Insert(0.4 * index / currentItems.Length, item.Rect.ScaleTo(1, 0.4).Ease(Ease.OutBackBy(2.5f)));
        }
        return show;
    }
}
