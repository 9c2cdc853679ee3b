namespace Mollips.JumperV3;

/// <summary>A kind of leaf or item, and how often it comes in which levels.</summary>
/// <param name="spawnChance">In a hundred.</param>
/// <param name="startingSpawnLevel">The first level is 1.</param>
/// <param name="endingSpawnLevel">The last level, if there is one.</param>
public sealed record SpawnTemplate<T>(
    T type, Template template, float spawnChance = 0, int startingSpawnLevel = 1, int? endingSpawnLevel = null)
    where T : struct, Enum
{
    /// <summary>Draws one kind; none where no chance is hit, or only one that does not come in this level.</summary>
    public static T? Draw(List<SpawnTemplate<T>> kinds, int level)
    {
        float draw = Chance.Range(0f, 100f), sum = 0;
        foreach (SpawnTemplate<T> kind in kinds)
        {
            if (draw > sum && draw <= sum + kind.spawnChance)
            {
                bool comes = level >= kind.startingSpawnLevel && !(kind.endingSpawnLevel < level);
                return comes ? kind.type : null;
            }

            sum += kind.spawnChance;
        }

        return null;
    }
}
