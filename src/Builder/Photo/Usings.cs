// Photographs have the game's own light.
global using Lamp = Velmora.Engine.Lamp;
global using Light = Velmora.Engine.Light;
