// Shows each kind of thing on the stage by itself: Gallery --scene Sprites. The scenes stand beside this file, one a file.
return Desktop.Program.Main(args);
