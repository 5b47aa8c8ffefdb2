using Game.Config;

namespace Game.Map;

/// <summary>Which stages lie in which area. Areas are counted from 0, stages from 1.</summary>
public static class MapAreas
{
    public static int Count => CapsConfig.MapAreaEndStageArray.Length;

    /// <summary>A stage beyond the last area counts as one of the first.</summary>
    public static int IndexOf(int stage)
    {
        int index = 0;
        while (index < Count && LastStageOf(index) < stage)
        {
            index++;
        }

        return index < Count ? index : 0;
    }

    public static int FirstStageOf(int index) => index <= 0 ? 1 : LastStageOf(index - 1) + 1;

    public static int LastStageOf(int index) => CapsConfig.MapAreaEndStageArray[index];

    /// <summary>The first area's story waits until the player has won a stage and sees the map.</summary>
    public static bool OpensWithStory(int stage) =>
        CapsConfig.Instance.OpenMapStory == 1 && stage > 1 && (stage == 2 || CapsConfig.MapAreaEndStageArray.Contains(stage - 1));
}
