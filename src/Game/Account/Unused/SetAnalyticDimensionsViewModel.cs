/*
 * Reads the player's traits from one server object while it is being constructed. The yes-or-no
 * traits pass through Result, the texts and numbers are read directly. Paying, PayingCoin,
 * PayingDiamond and WasElit can be set again later; the other traits keep what was read.
 */
namespace Tarvo.Game.Account.Unused;

/// <summary>How the player is sorted for the statistics.</summary>
public sealed class SetAnalyticDimensionsViewModel(SFSObject o) : ServerResponse
{
    public enum AnalyticResultTypes { True, False, NotAvaiable }
    public enum AcquisitionTypes { New, Existing, Returning, Unknown }

    /// <summary>
    /// Taken from the enum member, so a missing gender or source reads "NotAvaiable", spelled as
    /// there; renaming the member changes this text too.
    /// </summary>
    const string NotAvailable = nameof(AnalyticResultTypes.NotAvaiable);

    // Whether the player was there so many days after the first.
    public readonly AnalyticResultTypes D1Retained = Result(o, "d1Retained");
    public readonly AnalyticResultTypes D7Retained = Result(o, "d7Retained");
    public readonly AnalyticResultTypes D28Retained = Result(o, "d28Retained");

    public readonly string Gender = o.Text("gender") ?? NotAvailable;
    public readonly int Age = o.Int("age");
    public readonly string Source = o.Text("source") ?? NotAvailable;
    public readonly AnalyticResultTypes Influencing = Result(o, "influencing");
    public readonly AnalyticResultTypes Inviting = Result(o, "inviting");
    public readonly int NumberOfActiveDays = o.Int("numberOfActiveDays");
    public readonly int SinceDaysLastLogin = o.Int("sinceDaysLastLogin");
    /// <summary>
    /// Stays null when the server sends none, unlike Gender and Source, which fall back to a text.
    /// </summary>
    public readonly string? Acquisition = o.Text("acquisition");

    public AnalyticResultTypes Paying { get; set; } = Result(o, "paying");
    public AnalyticResultTypes PayingCoin { get; set; } = Result(o, "payingCoin");
    public AnalyticResultTypes PayingDiamond { get; set; } = Result(o, "payingDiamond");
    public AnalyticResultTypes WasElit { get; set; } = Result(o, "wasElit");

    /// <summary>
    /// The match is exact: "new" gives New, while "NEW", null or an unlisted text gives Unknown.
    /// </summary>
    public AcquisitionTypes AcquisitionByAcquisitionTypes => Acquisition switch
    {
        "new" => AcquisitionTypes.New,
        "existing" => AcquisitionTypes.Existing,
        "returning" => AcquisitionTypes.Returning,
        _ => AcquisitionTypes.Unknown,
    };

    public static AnalyticResultTypes BoolToAnalyticResultType(bool value) =>
        value ? AnalyticResultTypes.True : AnalyticResultTypes.False;

    /// <summary>
    /// Checks for the key first, so that silence isn't taken for a no: "paying" sent as false gives
    /// False, and no "paying" gives NotAvaiable.
    /// </summary>
    static AnalyticResultTypes Result(SFSObject o, string key) =>
        o.Has(key) ? BoolToAnalyticResultType(o.Bool(key)) : AnalyticResultTypes.NotAvaiable;
}
