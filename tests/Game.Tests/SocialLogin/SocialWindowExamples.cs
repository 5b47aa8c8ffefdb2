/*
 * Lists the looks of the windows for connecting, logging out and inviting friends, each as a named
 * example with an action that brings a window into that look. Each action calls ShowWindow and,
 * where a look needs it, then passes the state, message or target to be shown.
 */
using Game.OutOfReach;
using Game.Social;
using Game.Tests.AllWindows;

namespace Game.Tests.SocialLogin;

/// <summary>The looks of connecting and of logging out.</summary>
public sealed class SocialWindowExamples : IWindowExamples
{
    private const string LongName = "Marigold Blossom";

    public IEnumerable<WindowExample> Examples =>
    [
        .. Enum.GetValues<SocialLoginState>().Except([SocialLoginState.UnLogin]).Select(state => WindowExample.Of<UISocialLoginConnect>($"{state}", window =>
        {
            window.ShowWindow();
            // Only a success comes with a reward, so the other states are shown with 0 coins.
            window.Show(state, state == SocialLoginState.Success ? 100 : 0);
        })),
        WindowExample.Of<UISocialLoginConnect>("declined", window =>
        {
            window.ShowWindow();
            window.Show(SocialLoginState.Failed, 0, isDeclined: true);
        }),
        .. new[] { "FacebookLogOut", "WaitUploading", "UploadFailed" }.Select(message => WindowExample.Of<UISocialLogout>(message, window =>
        {
            SocialLoginManager.Instance.FillUserData(LongName, "social-1", "");
            window.ShowWindow();
            window.Say(message);
        })),
        WindowExample.Of<UISocialSheet>("no name", window => window.ShowWindow()),
        Sheet("new account", new ConnectionTarget(null, 1, 100, false)),
        Sheet("known account", new ConnectionTarget(LongName, 180, 0, true)),
        WindowExample.Of<UIInviteFriendsPop>("nobody", window => window.ShowWindow()),
        WindowExample.Of<UIInviteFriendsPop>("one", window =>
        {
            // The list belongs to a shared instance, so the friend is added before the window
            // reads it and cleared afterwards. Left there, it would turn up in other examples,
            // such as the one with nobody.
            SocialDatas.Instance.FriendsOutsideGameList.Add(new SocialUser("Marigold", "1", "2"));
            window.ShowWindow();
            SocialDatas.Instance.FriendsOutsideGameList.Clear();
        }),
    ];

    private static WindowExample Sheet(string name, ConnectionTarget target) => WindowExample.Of<UISocialSheet>(name, window =>
    {
        window.ShowWindow();
        window.Show(target);
    });
}
