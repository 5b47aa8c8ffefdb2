using Tools.Bench;

BoardFigures.Print();
