/*
 * Shows one profile at a time, where an empty _currentUserId stands for the player's own.
 * ShowDetailsByUserId opens the window and hands the id to TurnTo, which draws the own profile at
 * once from LocalUser or asks the cloud for another player's. ProfileBoard does the drawing,
 * LikeButton handles the like, and LetEdit decides what can be changed. While the own profile is
 * shown, OnUpdate redraws it when the login changes.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Rewards;

namespace Game.Social;

/// <summary>A player's profile. In the own one name and head can be changed; another player can be liked.</summary>
public sealed class UIUserInfo : UIWindow
{
    private ProfileBoard Board => field ??= GetChildComponent<ProfileBoard>("Main");
    private Button Head => field ??= GetChildComponent<Button>("MapHead");

    private LikeButton _like = null!;

    /// <summary>Empty for the player.</summary>
    private string _currentUserId = "";

    /// <summary>A login may bring other figures.</summary>
    private bool _wasLoggedIn;

    public override BackKey BackKey => BackKey.Own;

    private bool IsOwn => _currentUserId.Length == 0;

    /// <summary>Does nothing in a stage, and in an edition without challenge or pets.</summary>
    /// <param name="userid">Empty for the player.</param>
    public static void ShowDetailsByUserId(string userid)
    {
        // The "or" belongs to the pattern, so the map and the challenge screen both still need the
        // challenge and the pets.
        if (GameEnviroment.Instance is { UseChallenge: true, OpenPet: true } && GlobalVars.CurAppFlow is TAppFlow.Map or TAppFlow.ChallengeScreen)
        {
            Windows.OpenOver<UIUserInfo>(window => window.TurnTo(userid));
        }
    }

    public override void OnCreate()
    {
        _like = new LikeButton(this, Board);
        Head.OnClick = () => Board.ShowHeads(OwnHead.Number);
        GetChildComponent<HeadChoice>("Heads").OnChoose = SelectHead;
        GetChildComponent<PressReceiver>("Main").OnClickFunc = HideTip;
        GetChildComponent<PressReceiver>("UITip").OnClickFunc = HideTip;
        GetChildComponent<PressReceiver>("PopDark").OnClickFunc = Board.HideHeads;
        AddButtonClick("WhatBtn1", () => Board.ShowTip(1));
        AddButtonClick("WhatBtn2", () => Board.ShowTip(2));
        AddButtonClick("EditNameBtn", () => Windows.OpenOver<UIChangeName>());
        AddButtonClick("RetryBtn", () => TurnTo(_currentUserId));
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Board.Tidy();
        // Another player's profile is drawn by TurnTo, since its data has to come from the cloud
        // first.
        if (IsOwn)
        {
            ShowMyDetials();
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOwn && _wasLoggedIn != CloudStore.IsLoggedIn)
        {
            ShowMyDetials();
        }
    }

    public override void OnCloseWindow() => HideTip();

    public void HideTip() => Board.HideTip();

    public void ShowMyDetials()
    {
        // Remembered before drawing, so that OnUpdate redraws once per change of login and not on
        // every frame.
        _wasLoggedIn = CloudStore.IsLoggedIn;
        _like.Withdraw();
        Board.Show(PlayerProfile.Of(LocalUser.Current), ShowPet);
        LetEdit(!SocialLoginManager.HasLogined() && LocalUser.Current.LocalHead.Length == 1, head: !HeadPictures.IsAddress(OwnHead.Text));
    }

    public void ShowOtherUserDetials(CloudGameUser data)
    {
        Board.Show(PlayerProfile.Of(data), null);
        _like.OfferFor(data.UserId ?? "");
        LetEdit(name: false, head: false);
    }

    private static void ShowPet(PetEnum pet)
    {
        if (UIChallengeList.Shown is null)
        {
            UIPetList.PopUp(pet);
        }
    }

    private void TurnTo(string userId)
    {
        // Without a login manager every id counts as the player's own. With one, the player is
        // known by user id or account; an empty id that matches neither still leaves
        // _currentUserId empty, so it opens the own profile too.
        bool isMe = CloudLoginManager.Instance is not { } login || userId == login.CurrentUser.UserId || userId == login.Account;
        _currentUserId = isMe ? "" : userId;
        if (IsOwn)
        {
            ShowMyDetials();
            return;
        }

        // Ends the last profile's visit, so that a like still on its way doesn't start its
        // ceremony on this one.
        _like.Withdraw();
        Board.ShowLoading();
        CloudStore.Instance!.GetOtherUserInfo(userId, getWholeInfo: false, OnFound, () => IfStillWanted(Board.ShowFailure));

        // The map shows how far a friend has come.
        void OnFound(CloudGameUser other)
        {
            // Runs even if the window has turned to someone else, because the map gains from the
            // answer all the same.
            FriendNotices.RefreshMap();
            IfStillWanted(() => ShowOtherUserDetials(other));
        }

        void IfStillWanted(Action show)
        {
            // Compares ids, not requests: after a change from one player to another the first
            // one's answer is dropped.
            if (_currentUserId == userId)
            {
                show();
            }
        }
    }

    private void LetEdit(bool name, bool head)
    {
        GetChild("EditNameBtn").Active = name;
        GetChild("HeadSign").Active = Head.Enabled = head;
        GetChildComponent<Label>("NoPetsWords").Key = IsOwn ? "UserInfoNoPets" : "UserInfoNoPetsOther";
    }

    private void SelectHead(int number)
    {
        // The upload depends on what Choose returns; the heads fold away and the profile is
        // redrawn either way.
        if (OwnHead.Choose(number))
        {
            CloudLoginManager.Instance!.UploadUserData();
        }

        Board.HideHeads();
        ShowMyDetials();
    }
}
