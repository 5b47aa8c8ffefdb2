using Sound;

return new SoundBuild("content/Sound", "build/sound").Run() ? 0 : 1;
