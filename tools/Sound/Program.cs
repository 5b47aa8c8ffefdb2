using Sound;

// Without a word it is a part of building the content.
return args is ["measure", .. string[] wanted]
    ? Measuring.Print(wanted)
    : new SoundBuild("content/Sound", "build/sound").Run() ? 0 : 1;
