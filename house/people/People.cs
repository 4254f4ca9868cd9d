/*
 * Builds a fixed list of people once and finds them by id, by name or by who is online. Names with
 * a picture of their own come first, then the plain names with a computed one; the place in the
 * joined list, from 0, is the person's number.
 */
namespace House;

/// <summary>The made-up players who fill the house: its tournament, its rankings and its lists of friends.</summary>
public static class People
{
    private const int Pictures = 39;

    /// <summary>Each with the picture that goes with the name.</summary>
    private static readonly (string Name, int Image)[] NamesWithPictures =
    [
        ("龍門小虎", 19),
        ("月下狐仙", 2),
        ("幸運熊貓", 1),
        ("黃金海豚", 26),
        ("雷霆戰士", 30),
        ("糖果女王", 34),
        ("竹林隱士", 18),
        ("深海船長", 22),
        ("魔法學徒", 32),
        ("星空旅人", 31),
        ("火焰鳳凰", 38),
        ("雪山銀狼", 16),
    ];

    /// <summary>
    /// Split at each single space and line break: a doubled space would add a person with an empty
    /// name.
    /// </summary>
    private const string OtherNames = """
        阿明 小美 大雄哥 雅婷 志豪 淑芬 阿土伯 怡君 家豪 佩佩 老張 小芳
        珍奶半糖 鹽酥雞 芒果冰 滷肉飯 鳳梨酥 小籠包 臭豆腐 蛋餅加蔥 紅豆湯圓 烏龍茶 麻辣鍋 地瓜球
        天天開心 一路發 好運來 財神到 再轉一次 手氣正旺 今晚不睡 小賭怡情 穩穩贏 大吉大利 招財進寶 滿堂紅
        北港阿嬤 台南小吃貨 花蓮海風 淡水夕陽 墾丁浪人 阿里山日出 九份夜雨 鹿港少年 宜蘭三星 澎湖船歌 新竹風神 高雄港都
        愛睏貓 胖柴犬 慢慢龜 跳跳兔 夜貓子 小刺蝟 懶懶熊 企鵝隊長 呱呱蛙 倉鼠大王 水獺寶寶 彩虹小馬
        清風明月 一葉知秋 雲淡風輕 半夏微涼 藍色憂鬱 晨曦 小雨滴 向日葵 薰衣草 流星雨 滿天星 初雪
        Amy Kevin88 Coco Leo777 Mia Jason Yuki Tony168 Bella Hank Nina Oscar
        LuckyLin MrWang Sunny Momo BigBen Kiki Rex Fiona Dino Wendy Ace99 Lulu
        無敵鐵牛 江湖小蝦 東方不睡 逍遙公子 飛天小豬 鐵扇姑娘 快樂農夫 退休船長 加班戰士 三寶媽 隔壁老王 神秘嘉賓
        """;

    /// <summary>
    /// Has to stand below NamesWithPictures and above ById, as static initializers run in the order
    /// of the text. A name inserted before others shifts their numbers. Computed pictures stay
    /// within 1 to 39: i = 6 gives 1 + 42 % 39 = 4.
    /// </summary>
    public static IReadOnlyList<Person> All { get; } =
    [
        .. NamesWithPictures
            .Concat(OtherNames.Split(' ', '\n').Select((name, i) => (Name: name, Image: 1 + i * 7 % Pictures)))
            .Select((person, number) => new Person(number, person.Name, person.Image)),
    ];

    /// <summary>
    /// Two equal user ids would throw here and leave the whole class unusable.
    /// </summary>
    private static readonly Dictionary<string, Person> ById = All.ToDictionary(person => person.UserId);

    /// <summary>By user id or by name; none when it is nobody's.</summary>
    public static Person? Find(string idOrName) =>
        ById.GetValueOrDefault(idOrName) ?? All.FirstOrDefault(person => person.Name == idOrName);

    public static IEnumerable<Person> OnlineAt(DateTime now) => All.Where(person => person.IsOnlineAt(now));
}
