/*
 * Binds server commands to typed channels; the exchange command has two, one for the response and
 * one for the request sent.
 */
namespace Tarvo.Game.Store;

public static class StoreChannels
{
    public static readonly Channel<ProductExchangeResponse> OnProductExchange = new(ServerZoneCmds.EXCHANGE_PRODUCT, o => new(o));
    public static readonly Echo<ProductExchangeRequest> OnProductExchangeSend = new(ServerZoneCmds.EXCHANGE_PRODUCT);
    public static readonly Channel<VideoSeriesResponse> OnClaimVideoSeries =
        new(ServerZoneCmds.REWARDED_VIDEO_SERIES_RESPONSE, o => new(o));
}
