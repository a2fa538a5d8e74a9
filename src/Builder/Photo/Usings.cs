// Made models have the game's own looks, photographs its light.
global using Lamp = Velmora.Engine.Lamp;
global using Light = Velmora.Engine.Light;
global using Look = Velmora.Engine.Look;
