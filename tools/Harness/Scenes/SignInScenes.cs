namespace Tarvo.Harness.Scenes;

sealed class SignInScenes : IScenes
{
    public IEnumerable<Scene> All => [new("Login", player => player.WaitsFor(Menus.Login))];
}
