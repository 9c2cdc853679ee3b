namespace Mollips;

public enum DialogState
{
    Listen = 0,
    Talk = 1,
}
