using Tarvo.Protocol;

namespace Tarvo.Harness.Scenes;

sealed class DataTroubleScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("InfoBox-dataFile", player =>
        {
            player.InLobby().OnServer
                .Send(ServerZoneCmds.DATA_TROUBLE, new SFSObject().PutInt("trouble", (int)DataTrouble.FileUnavailable));
            player.WaitsFor(Menus.InfoBox);
        }),
    ];
}
