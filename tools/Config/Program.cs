using Game.Config;

List<string> faults = ConfigCheck.Run("content");
faults.ForEach(Console.Error.WriteLine);
return faults.Count == 0 ? 0 : 1;
