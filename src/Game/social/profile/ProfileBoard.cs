/*
 * Draws a profile into child nodes found by name and shows one of three faces: details, loading or
 * failure. Show fills the details from a PlayerProfile and hands the pets on to PetCards. The tip
 * and the heads open and close through Unfold and Fold, which share the Finished callback of a
 * node's scale tween, while Tidy switches both off without any motion.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Rewards;

namespace Game.Social;

/// <summary>The face of the profile window, with the two things that unfold over it: a tip, and the heads to choose from.</summary>
public sealed class ProfileBoard : Component
{
    private static readonly Vector3[] TipPlaces = [new(200, -75, 0), new(200, -126, 0)];

    /// <param name="petPressed">None where the pets are only to be looked at.</param>
    public void Show(PlayerProfile profile, Action<PetEnum>? petPressed)
    {
        ShowOnly("Details");
        Node.Find<SocialHeadTexture>("MapHead")!.DisplayHeadOfRecord(profile.Head);
        Write("NameText", profile.Name);
        Write("UserId", GlobalVars.DeveloperMode ? $"ID:{profile.NumberId}" : "");
        Write("Level/LevelTxt", $"{profile.Level}");
        Write("StarTxt", $"{profile.Stars}");
        Write("ReputationTxt", $"{profile.Reputation}");
        Write("FriendPointTxt", $"{profile.PetPoints}");
        ShowLikes(profile.Likes);
        Node.GetBelow<PetCards>()!.RefreshPetList(profile.Pets, petPressed);
    }

    public void ShowLoading() => ShowOnly("Loading");

    public void ShowFailure() => ShowOnly("Failed");

    public void ShowLikes(int likes) => Node.Find<Label>("SentimentTxt")!.SetKey("Text_Likes", likes);

    /// <param name="number">1 explains the reputation, 2 the pet points.</param>
    public void ShowTip(int number)
    {
        // Number 1 takes the place at -75, number 2 the one at -126; any other number fails here,
        // as there are just two places.
        Node.Find("UITip")!.Position = TipPlaces[number - 1];
        Node.Find<Label>("TipContent")!.Key = $"UserInfoTip{number}";
        Unfold("UITip");
    }

    public void HideTip() => Fold("UITip");

    public void ShowHeads(int chosen)
    {
        HideTip();
        Node.GetBelow<HeadChoice>()!.Mark(chosen);
        Node.Find("PopDark")!.Active = true;
        Node.Find<TweenAlpha>("PopDark")!.Restart();
        Unfold("HeadBoard");
    }

    public void HideHeads()
    {
        TweenAlpha dark = Node.Find<TweenAlpha>("PopDark")!;
        dark.PlayBackward();
        // The dark backdrop fades by its own tween, but is switched off when the heads have
        // finished folding.
        Fold("HeadBoard", dark.Node);
    }

    /// <summary>At once, for the next player.</summary>
    public void Tidy() => Array.ForEach(["UITip", "HeadBoard", "PopDark"], name => Node.Find(name)!.Active = false);

    private void Write(string label, string text) => Node.Find<Label>(label)!.Text = text;

    private void ShowOnly(string face) => Array.ForEach(["Details", "Loading", "Failed"], name => Node.Find(name)!.Active = name == face);

    private void Unfold(string name)
    {
        TweenScale swing = Node.Find<TweenScale>(name)!;
        swing.Node.Active = true;
        // A Fold that was cut short has left its callback here. Uncleared, it would switch the
        // node off as soon as this opening ends.
        swing.Finished.Clear();
        swing.Restart();
    }

    private void Fold(string name, Node? along = null)
    {
        TweenScale swing = Node.Find<TweenScale>(name)!;
        // The node must stay active while it shrinks, so it is switched off in the callback.
        swing.Finished.Set(() =>
        {
            swing.Node.Active = false;
            along?.Active = false;
        });
        swing.PlayBackward();
    }
}
