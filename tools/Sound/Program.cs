using Sound;

string root = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(root, "Match3.slnx")))
{
    root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("No folder above this program holds Match3.slnx.");
}

return new SoundBuild(Path.Combine(root, "content", "Sound"), Path.Combine(root, "build", "sound")).Run() ? 0 : 1;
