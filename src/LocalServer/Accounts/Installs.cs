namespace Tarvo.LocalServer.Accounts;

/// <summary>
/// Answers what clients report of their install: where the player came from, where push messages reach them, and what ads earn.
/// Nothing here would use it, so none of it is kept.
/// </summary>
sealed class Installs : Feature
{
    public Installs()
    {
        On(PURCHASE_FUNNEL, (_, _) => { });
        On(SET_ADJUST_ATTRIBUTE, (player, _) => player.Send(SET_ADJUST_ATTRIBUTE, new SFSObject().PutBool("isSuccess", true)));
        On(SET_PUSH_REGISTRATION_ID, (player, o) =>
        {
            if (o.Text("registrationId") is { Length: > 0 }) player.Send(SET_RESULT_PUSH_REGISTRATION);
        });
    }
}
