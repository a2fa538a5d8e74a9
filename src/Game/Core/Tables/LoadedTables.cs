using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The shared questions and formulas, asked of the tables that are loaded here.</summary>
public static class LoadedTables
{
    public const int FirstTown = 1, Elsewhere = 1000;    // types of Scene rows

    extension(VelmoraTableUtility)
    {
        /// <summary>The towns that one can travel to.</summary>
        public static List<Entity_Scene.Param> GetTownScene(Entity_Scene table)
        {
            Log.Detail("TODO 只開放維摩拉地區");
            return table.param.FindAll(row => row.type is >= FirstTown and < Elsewhere);
        }

        public static void SetColor(Label text, DefaultTextColor color) => text.Color = CommonFunc.GetColorValue(color);

        /// <summary>Colours a text by an item's quality, 0 to 5.</summary>
        public static void SetColorByItemQuality(Label text, int itemColor)
        {
            var isKnown = itemColor is >= 0 and <= 5;
            if (!isKnown)
                Log.Error($"找不到itemColor={itemColor}");
            VelmoraTableUtility.SetColor(text, isKnown ? DefaultTextColor.White + itemColor : DefaultTextColor.White);
        }
    }

    extension(VelmoraFormula)
    {
        public static int ExpToLevel(int exp) => VelmoraFormula.ExpToLevel(VelmoraTable.Character, exp);

        public static float ExpToPercent(int exp) => VelmoraFormula.ExpToPercent(VelmoraTable.Character, exp);
    }
}
