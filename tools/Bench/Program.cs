using Tools.Bench;

if (args is ["bare-window"])
{
    BareWindow.Show();
    return;
}

FrameFigure.Print();
StartFigure.Print();
MemoryFigure.Print();
BoardFigures.Print();
