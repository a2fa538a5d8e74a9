// Runs the content command; its result is the exit code.
return Velmora.Builder.Bundles.ContentCommand.PrepareHere();
