using Backend;
using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;

namespace Game.Social;

/// <summary>The profile's like, from the press to the end of its little ceremony. It is paid when the cloud has counted it.</summary>
internal sealed class LikeButton
{
    private const float SecondsOfApplause = 2;
    private const float NoticeSeconds = 3;

    private readonly UIUserInfo _window;
    private readonly ProfileBoard _board;
    private readonly Button _button;
    private readonly Button _cancel;
    private readonly TweenPosition _bounce;
    private string _userId = "";

    /// <summary>Counts the profiles shown, so that a late answer leaves the next one alone.</summary>
    private int _visit;

    public LikeButton(UIUserInfo window, ProfileBoard board)
    {
        _window = window;
        _board = board;
        _button = window.AddButtonClick("SentimentBtn", Give);
        _bounce = window.GetChildComponent<TweenPosition>("SentimentBtn");
        _cancel = window.GetChildComponent<Button>("CancelBtn");
    }

    /// <summary>Shows the button if that player can be liked now. Made-up players only hold scores.</summary>
    public void OfferFor(string userId)
    {
        _userId = userId;
        _button.Node.Active = LocalUser.Current.CanSentiment(userId) && !LocalBackend.IsMadeUp(userId);
        _button.Node.Find("Done")!.Active = false;
        Invite();
    }

    public void Withdraw()
    {
        _visit++;
        _button.Node.Active = false;
        LetLeave(true);
    }

    private void Invite()
    {
        _button.Enabled = true;
        _bounce.Restart();
    }

    private void LetLeave(bool may) => _cancel.SetUsable(may);

    private void Give()
    {
        int visit = _visit;
        _button.Enabled = false;
        _bounce.StopAtStart();
        CloudStore.Instance!.LikePlayer(
            _userId,
            likes =>
            {
                HudManager.Instance.PraiseUser(_button.Node, () => Timer.AddDelayFunc(SecondsOfApplause, EndOwnCeremony));
                IfStillShown(() => BeginCeremony(likes));
            },
            () =>
            {
                InGameNoticeManager.Instance.AddNotice(Localization.Get("ServerTimeOut"), NoticeSeconds);
                IfStillShown(Invite);
            });

        // A window that covers the profile at this moment must not leave it without a way out.
        void EndOwnCeremony()
        {
            if (visit == _visit)
            {
                LetLeave(true);
            }

            IfStillShown(() => HudManager.Instance.HideAllItem(immediately: false));
        }

        void IfStillShown(Action show)
        {
            if (visit == _visit && Windows.Front == _window)
            {
                show();
            }
        }
    }

    private void BeginCeremony(int likes)
    {
        LetLeave(false);
        HudManager.Instance.SetShowItem(HudItem.PetPoints);
        _board.ShowLikes(likes);
        _button.Node.Find("Done")!.Active = true;
        _window.GetChildComponent<ParticleEffect>("LikeBurst").Play();
        _window.GetChildComponent<TweenScale>("Likes").Restart();
        _window.GetChildComponent<TweenScale>("SentimentBtn").Restart();
        GlobalVars.Sounds?.PlaySound("RewardUnlock");
    }
}
