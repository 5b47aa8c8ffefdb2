/*
 * Makes a full save, then puts one wrong value at a time under each of its keys and starts the
 * game again, which must come up without errors.
 */
using Game.App;
using Game.Config;

namespace Player.Tests.Config;

public sealed class BadSaveTests : PlayerTest
{
    [Fact]
    public void NoValueInTheSaveKeepsThePlayerFromComing()
    {
        StartBefore(61);
        CountDownManager.Instance.StartCountDown("Spin", 60, CountDownManager.CountDownType.Local);
        Play(ticks: 1);
        string[] keys = DB.GetString("_GameKeys").Split(',');
        // The last tick must be on disk before the file is read below, or the sound values would
        // be incomplete.
        Assert.True(DB.IsSaved(DB.Tick - 1));
        DB.LetGo();
        Dictionary<string, object?> sound = SaveRescue.Read(Path.Combine(Folder, "save.db"), out _);
        foreach (string key in keys)
        {
            foreach (object wrong in (object[])[-5, int.MaxValue, "x|y_z,2"])
            {
                // The save is built anew from the sound values each time, so that a single entry
                // is wrong and the message can name it.
                DB.DeleteAll();
                sound.ToList().ForEach(entry => Put(entry.Key, entry.Key == key ? wrong : entry.Value!));
                Kill();
                Assert.True(!Errors.Any(), $"{key} {wrong}: {string.Join('\n', Errors)}");
            }
        }
    }

    /// <summary>
    /// Writes each value back as the kind it was read as. Whole numbers may come boxed as int or
    /// long, so they are converted, not cast.
    /// </summary>
    private static void Put(string key, object value)
    {
        switch (value)
        {
            case double number:
                DB.SetFloat(key, (float)number);
                break;
            case string text:
                DB.SetString(key, text);
                break;
            default:
                DB.SetInt(key, Convert.ToInt32(value));
                break;
        }
    }
}
