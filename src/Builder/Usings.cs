global using System.Numerics;
global using Velmora.Builder.Bundles;
global using Velmora.Builder.Modelling;
global using Velmora.Builder.Photo;
global using static Velmora.Builder.Modelling.Palette;
global using static Velmora.Builder.Modelling.Shapes;
// Made models have the game's own looks, photographs its light.
global using Lamp = Velmora.Engine.Lamp;
global using Light = Velmora.Engine.Light;
global using Look = Velmora.Engine.Look;
