using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.BoardView;
using Game.Booking;

namespace Game.IngameUi;

/// <summary>The score of a won stage, and its stars, which come down one by one, each harder than the last.</summary>
public sealed class WinBoard : TimedBoard
{
    /// <summary>What the subscription has made of the score.</summary>
    private const double SubscriberFactor = 1.2;
    private const double BonusTime = 0.5;
    private const double BonusEnd = 1;
    private const float RollTime = 0.1f;

    /// <summary>Seconds from a star's appearing until its sparks begin, and until it lands.</summary>
    private const double SparkTime = 0.1;
    private const double FallTime = 0.3;

    /// <summary>The stage's music is silent while the stars ring out, whose chord it would rub against.</summary>
    private const double MusicFade = 0.5;
    private const double MusicRest = 1.5;
    private const double MusicReturn = 2;

    /// <summary>Confetti rains around the score, not over it.</summary>
    private const int BehindTheBoard = -9;

    private static readonly (double Time, float Shake, float ShakeTime, float Jolts)[] Stars =
    [
        (0.5, 0.3f, 0.15f, 25),
        (0.8, 0.4f, 0.2f, 25),
        (1.4, 0.6f, 0.35f, 35),
    ];

    /// <summary>What the names of the stars begin with: a festival has its own.</summary>
    private string _kind = "";

    private NumberDrawer[] Scores => [Child<NumberDrawer>("CurrentScoreValue"), Child<NumberDrawer>("CurrentScoreShadow")];

    protected override void Fill(StageOutcome outcome)
    {
        bool festive = outcome.Festival is not null;
        _kind = festive ? "Activity" : "";
        Child("StarPanel").Active = Child("RetryBtn").Active = Child("NextLevelBtn").Active = !festive;
        Child("ActivityStarPanel").Active = Child("NextLevelBtnActivity").Active = festive;
        Child("StarBoard").Active = !outcome.IsHard;
        Child("StarBoard1").Active = outcome.IsHard;
        Child("StarFlash").Active = false;
        Child("Company").Active = outcome.IsLast;
        Child("VipScoreEffect").Active = outcome.IsSubscribed;
        Child<Label>("MaxScoreValue").SetKey(outcome.IsNewBest ? "ResultNewBest" : "ResultBest", outcome.BestScore);
        Array.ForEach(Scores, score => score.Jump(outcome.Score));
        for (int star = 1; star <= Stars.Length; star++)
        {
            Rest(Child($"{_kind}Star{star}"), shown: star <= outcome.Stars);
            Child<ParticleEffect>($"{_kind}StarEffect{star}").Clear();
            Child($"Horn{star}").Active = star > outcome.Stars;
        }
    }

    protected override void Begin(StageOutcome outcome)
    {
        double start = outcome.IsSubscribed ? BonusEnd : 0;
        if (outcome.IsSubscribed)
        {
            AddBonus(outcome.Score);
        }

        for (int star = 1; star <= outcome.Stars; star++)
        {
            ShowStarEffect(star, start);
        }

        double end = start + Stars[Math.Max(outcome.Stars - 1, 0)].Time + FallTime;
        At(end, () => Effects.AddEffect("Confetti", Child("ConfettiPlace"), depth: BehindTheBoard));
        RestMusic(end + MusicRest);
    }

    private void RestMusic(double seconds)
    {
        if (Scene.Services.Sounds is { UseSFX: true } sounds)
        {
            sounds.PauseMusic(MusicFade);

            // Also when the result has been left by then.
            Timer.AddDelayFunc(seconds, () => sounds.UnpauseMusic(MusicReturn));
        }
    }

    private void AddBonus(int score)
    {
        int plain = (int)(score / SubscriberFactor);
        Node badge = Child("VipScoreEffect");
        badge.Active = false;
        Array.ForEach(Scores, drawer => drawer.SetNumberRapid(plain));
        At(BonusTime, () => Effects.AddTweenerAnim("VipScoreEffect", badge));
        At(BonusEnd, () => Array.ForEach(Scores, drawer => drawer.SetSpaceNumber(plain, score, RollTime)));
    }

    private void ShowStarEffect(int number, double start)
    {
        (double time, float shake, float shakeTime, float jolts) = Stars[number - 1];
        Node star = Child($"{_kind}Star{number}");
        Node hole = Child($"Horn{number}");
        star.Active = false;
        hole.Active = true;
        At(start + time, () => Act(star, "Fall"));
        At(start + time + SparkTime, Child<ParticleEffect>($"{_kind}StarEffect{number}").Play);
        At(start + time + FallTime, () =>
        {
            hole.Active = false;
            Act(star, "Land");
            Node.GetAbove<UIShaker>()?.AddAShake(shake, shakeTime, jolts);
            Sound($"GetBigStar{number}");
            if (number == Stars.Length)
            {
                Act(Child("StarFlash"), "Flash");
            }
        });
    }
}
