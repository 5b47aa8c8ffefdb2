/*
 * Keeps one page number, counted from zero, that wraps at both ends. Buttons change it through
 * TurnTo, and Refresh then shows that page and its mark.
 */
using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Shows the rules of the game, a page each.</summary>
public sealed class UIHowToPlay : UIWindow
{
    private const int PageCount = 7;

    private int _curPicNum;

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", OnClose);
        AddButtonClick("NextBtn", Next);
        AddButtonClick("PreBtn", Pre);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _curPicNum = 0;
        Refresh();
    }

    public void Next() => TurnTo(_curPicNum + 1);

    /// <summary>
    /// Adding one less than the count steps back without going below zero: page 0 gives 6, and page
    /// 3 gives 9 % 7 = 2.
    /// </summary>
    public void Pre() => TurnTo(_curPicNum + PageCount - 1);

    public void Refresh()
    {
        Node marks = GetChild("Marks");
        for (int i = 0; i < PageCount; i++)
        {
            GetChild($"Help{i + 1}").Active = i == _curPicNum;
            marks.Children[i].Get<Sprite>()!.Picture = i == _curPicNum ? "Radio_Open" : "Radio_Close";
        }
    }

    public void OnClose() => Close();

    private void TurnTo(int page)
    {
        _curPicNum = page % PageCount;
        Refresh();
    }
}
