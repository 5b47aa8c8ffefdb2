using Engine.Pictures;
using Engine.Text;
using Game.App;
using Game.Config;

var check = new ConfigCheck(Texts.Load("content/Texts"), PictureTable.Load("build/art"));
List<string> faults = check.Run("content", Features.Check);
faults.ForEach(Console.Error.WriteLine);
return faults.Count == 0 ? 0 : 1;
