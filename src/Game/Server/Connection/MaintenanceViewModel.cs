using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Server.Connection;

/// <summary>Where the game server is, and whether it is open.</summary>
public sealed class MaintenanceViewModel : ServerResponse
{
    static readonly JsonSerializerOptions lenient = new() { PropertyNameCaseInsensitive = true };

    /// <summary>Where the player looks for it, unless the status names another. None when what was read was no server status.</summary>
    public readonly string? ServerIP;
    public readonly bool UseEncryption;
    public readonly MaintenanceData? Maintenance;

    /// <summary>The web service whose answer was stored. Another one speaks of other servers.</summary>
    public readonly string? Source;

    public bool IsMaintenance => Maintenance != null;

    public MaintenanceViewModel(string serverIP, bool useEncryption)
    {
        ServerIP = serverIP;
        UseEncryption = useEncryption;
    }

    /// <param name="json">The answer to the status call, or what <see cref="ToJson"/> wrote.</param>
    public MaintenanceViewModel(string json)
    {
        try
        {
            var status = JsonSerializer.Deserialize<Status>(json, lenient);
            ServerIP = status?.ServerIP == "" ? GameConfigs.Instance.ServerUrl : status?.ServerIP;
            UseEncryption = status?.UseEncryption ?? false;
            Maintenance = status?.Maintenance;
            Source = status?.Source;
        }
        catch (JsonException e)
        {
            Logger.LogInfo(json);
            GameEngine.Current.Log.Exception(e);
        }
    }

    /// <summary>The server closes while the player is signed in.</summary>
    public MaintenanceViewModel(SFSObject o) => Maintenance = new()
    {
        PlannedFinishAt = o.Text("plannedEndTime", ""),
        IsRefundedBet = o.Bool("isRefundedBet", false),
    };

    public string ToJson(string source) => JsonSerializer.Serialize(
        new Status { ServerIP = ServerIP, UseEncryption = UseEncryption, Maintenance = Maintenance, Source = source });

    sealed class Status
    {
        [JsonPropertyName("server-ip")] public string? ServerIP { get; init; }
        [JsonPropertyName("a")] public bool UseEncryption { get; init; }
        [JsonPropertyName("maintenance")] public MaintenanceData? Maintenance { get; init; }
        [JsonPropertyName("source")] public string? Source { get; init; }
    }
}

public sealed class MaintenanceData
{
    [JsonPropertyName("planned_finish_at")] public string PlannedFinishAt { get; init; } = "";

    /// <summary>The bets of interrupted games are given back.</summary>
    [JsonPropertyName("IsRefundedBet")] public bool IsRefundedBet { get; init; }

    [JsonIgnore] public DateTime? PlannedFinishAtDateTime => DateTime.TryParse(PlannedFinishAt, out var time) ? time : null;
}
