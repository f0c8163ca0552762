/*
 * Defines the parameter that the linking menu expects; Open passes an empty list, which excludes
 * nothing.
 */
namespace Tarvo.Game.Account.Screens;

partial class AccountLinkingMenu
{
    /// <param name="ExcludeLoginTypes">What is not offered.</param>
    public sealed record Args(params LOGIN_TYPES[] ExcludeLoginTypes);

    public static void Open() => MenuManager.NavigateTo(Menus.AccountLinking, new Args());
}
