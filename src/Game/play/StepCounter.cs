using Engine.Scenes;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Play;

/// <summary>Steps that come on top: the board has them at once, the counter when they have flown there.</summary>
public sealed class StepCounter(StageTry stage) : SilentListener
{
    private const int BoosterSteps = 3;

    private int _underWay;

    /// <summary>What the head bar's counter says.</summary>
    public int Shown => Math.Max(0, stage.Game.StepsLeft - _underWay);

    private HeadBar Head => stage.Head;

    /// <summary>Gives steps in the middle of a game; false once it is decided.</summary>
    /// <param name="shownAfter">Seconds until the counter says so.</param>
    public bool AddStep(int steps, double shownAfter = 0)
    {
        if (!stage.IsAlive || !Give(steps, stage.Game.AddStep))
        {
            return false;
        }

        stage.After(shownAfter, () => Arrive(steps));
        return true;
    }

    public override void StepsChanged(int stepsLeft)
    {
        if (stage.IsAlive)
        {
            Head.OnChangeStep(Shown);
        }
    }

    /// <summary>The booster's steps stay off the counter until <see cref="FlyBooster"/>.</summary>
    internal void HoldBooster()
    {
        _underWay += BoosterSteps;
        stage.Statistics.addStep += BoosterSteps;
    }

    internal void FlyBooster(FlyPoint from, float delay) => stage.Effects.AddFlyEffect(
        EffectSprite.UISIngleSprite, nameof(PurchasedItem.ItemPreGame_PlusStep), "stepanim", from, Head.StepsPlace, 0, delay, () => Arrive(BoosterSteps));

    /// <summary>Takes a lost game up again. Where it was lost by its bombs alone, only they get more time.</summary>
    internal bool Continue(int steps, Node? from)
    {
        TGameFailReason reason = stage.Game.FailReason;
        if (reason == TGameFailReason.TimeBombIsBombed)
        {
            return stage.Game.Continue(steps);
        }

        if (!Give(steps, stage.Game.Continue))
        {
            return false;
        }

        if (reason == TGameFailReason.StepLimit && from is not null)
        {
            PlayAddStepAnim(steps, from);
        }
        else
        {
            Arrive(steps);
        }

        return true;
    }

    private bool Give(int steps, Func<int, bool> act)
    {
        _underWay += steps;
        if (!act(steps))
        {
            _underWay -= steps;
            return false;
        }

        stage.Statistics.addStep += steps;
        return true;
    }

    private void PlayAddStepAnim(int steps, Node from)
    {
        string picture = steps switch
        {
            2 => "JokeAddStep",
            BoosterSteps => nameof(PurchasedItem.ItemPreGame_PlusStep),
            _ => nameof(PurchasedItem.ItemAfterGame_PlusStep),
        };
        stage.Effects.AddFlyEffect(EffectSprite.UISingleSpriteOnUI, picture, "Add5Step", from, Head.StepsPlace, callback: () =>
        {
            Arrive(steps);
            if (GameEnviroment.Instance.CurSkin == SkinName.Marbletwist)
            {
                stage.Effects.AddTweenerAnim("5StepHit", Head.TopBoard);
            }
        });
    }

    private void Arrive(int steps)
    {
        _underWay -= steps;
        Head.OnChangeStep(Shown);
    }
}
