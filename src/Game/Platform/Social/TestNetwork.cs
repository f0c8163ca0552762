/*
 * Plays a social network on the local machine. The id of the signed-in person and the granted
 * permissions are kept in the player preferences under two keys and read anew at each use, so
 * session, friends and answers follow from what is stored. LogIn lets the player pick a person
 * through TestNetworkDialog and then settles the permissions in AskFor. API answers two queries
 * with JSON after a short delay, while AppRequest and ShareLink take their answers from dialogs.
 */
using System.Text.Json;
using Tarvo.Game.Platform.Analytics;

namespace Tarvo.Game.Platform.Social;

/// <summary>The local social network: a file of people and a few small dialogs. It remembers who is signed in.</summary>
sealed class TestNetwork : ISocialNetwork
{
    const string UserKey = "test_network_user", PermissionsKey = "test_network_permissions", NotSignedIn = "Nobody is signed in";
    const double AnswerSeconds = 0.2;

    public bool IsInitialized { get; private set; }
    public FacebookSession? Session => User is { } user ? new(user.Id, user.Token, Granted) : null;

    static TestPerson? User => TestPerson.Find(PlayerPrefsUtils.GetValue(UserKey, ""));
    static string[] Granted => PlayerPrefsUtils.GetValue<string[]>(PermissionsKey, []);
    /// <summary>
    /// Needs a signed-in user, which the callers check first: without one nobody would be taken out
    /// of the list.
    /// </summary>
    static TestPerson[] Friends => [.. TestPerson.All.Except([User!])];

    public void Init(Action onComplete) => ServiceHost.After(0, () =>
    {
        IsInitialized = true;
        onComplete();
    });

    public void LogIn(IReadOnlyCollection<string> permissions, Action<FBBridgeLoginResponse> answer)
    {
        if (User != null) AskFor(permissions, answer);
        else TestNetworkDialog.PickUser(user =>
        {
            // Stored before the answer goes out, so that a listener that reads Session finds the
            // new user.
            PlayerPrefsUtils.SetValue(UserKey, user?.Id ?? "");
            if (user == null) answer(new(Cancelled: true));
            else AskFor(permissions, answer);
        });
    }

    public void LogOut()
    {
        // Both keys go together, else the next person would start with the permissions of the
        // last.
        PlayerPrefsUtils.DeleteKey(UserKey);
        PlayerPrefsUtils.DeleteKey(PermissionsKey);
    }

    /// <summary>
    /// The query is judged when the delay is over, so a log-out in between gives the answer for
    /// nobody signed in. Asking for friends without the permission falls through to the last case,
    /// an error.
    /// </summary>
    public void API(string query, HttpMethod method, IReadOnlyDictionary<string, string> formData, Action<FBBridgeBaseOfResponse> answer) =>
        ServiceHost.After(AnswerSeconds, () => answer(query.TrimStart('/') switch
        {
            _ when User == null => new(false, NotSignedIn),
            "me/permissions" => new(false, "", Json(new { data = Granted.Select(permission => new { permission, status = "granted" }) })),
            "me/invitable_friends" when Granted.Contains(FacebookAppHelper.FriendsPermission) => new(false, "", FriendsPage(formData)),
            _ => new(false, $"{query} is unknown or not allowed"),
        }));

    public void AppRequest(AppRequest request, Action<FBBridgeAppRequestResponse> answer)
    {
        if (User == null) answer(new(false, NotSignedIn));
        else if (request.To is not { } to) TestNetworkDialog.ChooseFriends(
            request.Message, [.. Friends.Where(friend => request.ExcludeIds?.Contains(friend.Id) != true)],
            chosen => Send([.. chosen.Take(request.MaxRecipients ?? int.MaxValue)]));
        else TestNetworkDialog.Ask(T("TEST_NETWORK.INVITE", to.Count), request.Message, "TEST_NETWORK.SEND",
            isSent => Send(isSent ? to : []));

        // An empty list counts as cancelled, so declining and choosing nobody end in the same
        // answer.
        void Send(IReadOnlyList<string> ids) => answer(ids.Count == 0
            ? new(Cancelled: true)
            : new(false, "", Json(new { request = $"{DateUtils.CurrentUTCTimeToMillisecond}", to = string.Join(',', ids) })));
    }

    public void ShareLink(Uri contentURL, string title, string description, Uri? photoURL, Action<FBBridgeBaseOfResponse> answer) =>
        TestNetworkDialog.Ask(title, $"{description}\n{contentURL}\n{photoURL}".TrimEnd(), "TEST_NETWORK.SHARE", isShared => answer(new(!isShared)));

    public void LogAppEvent(string name, float? valueToSum, IReadOnlyList<Parameter> parameters) =>
        PlatformServices.Instance.Analytics
            .LogEvent(name, valueToSum is { } value ? [.. parameters, ("value", (double)value)] : parameters);

    /// <summary>Only the list of friends needs the player's word.</summary>
    static void AskFor(IReadOnlyCollection<string> permissions, Action<FBBridgeLoginResponse> answer)
    {
        const string friends = FacebookAppHelper.FriendsPermission;
        // Asks only when the friends permission is wanted and not yet granted. A refusal still
        // logs the player in; only that permission is left out.
        if (!permissions.Except(Granted).Contains(friends)) Grant(withFriends: true);
        else TestNetworkDialog.Ask(T("TEST_NETWORK.FRIENDS"), T("TEST_NETWORK.FRIENDS_WHY"), "TEST_NETWORK.ALLOW", Grant);

        void Grant(bool withFriends)
        {
            PlayerPrefsUtils.SetValue(PermissionsKey, Granted.Union(permissions.Where(it => withFriends || it != friends)).ToArray());
            answer(new(Cancelled: false));
        }
    }

    static string FriendsPage(IReadOnlyDictionary<string, string> form)
    {
        // With 60 friends and a limit of 25, "after" 25 gives friends 26 to 50, the cursor 50 and
        // a next page. From 50 on come the last ten, and next is null.
        var (first, limit) = (int.Parse(form.GetValueOrDefault("after", "0")), int.Parse(form.GetValueOrDefault("limit", "25")));
        return Json(new
        {
            data = from friend in Friends.Skip(first).Take(limit)
                   let picture = new { data = new { url = friend.Picture } }
                   select new { id = friend.Id, first_name = friend.FirstName, name = friend.Name, picture },
            paging = new { cursors = new { after = $"{first + limit}" }, next = first + limit < Friends.Length ? "more" : null },
        });
    }

    static string Json(object value) => JsonSerializer.Serialize(value);
}
